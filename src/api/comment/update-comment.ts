import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IUpdateCommentRo, updateCommentRoSchema } from './comment-content';
import { commentParamsSchema } from './comment-params';

export const UPDATE_COMMENT = '/comment/{tableId}/{recordId}/{commentId}';

export const UpdateCommentRoute = registerRoute({
  method: 'patch',
  path: UPDATE_COMMENT,
  description: 'update record comment',
  request: { params: commentParamsSchema, body: jsonBody(updateCommentRoSchema) },
  responses: { 200: { description: 'Successfully update comment.' } },
  tags: ['comment'],
});

export const updateComment = async (tableId: string, recordId: string, commentId: string, body: IUpdateCommentRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_COMMENT, { tableId, recordId, commentId }), body);
