import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { commentParamsSchema } from '../comment-params';
import { type IUpdateCommentReactionRo, updateCommentReactionRoSchema } from './comment-reaction';

export const DELETE_COMMENT_REACTION = '/comment/{tableId}/{recordId}/{commentId}/reaction';

export const DeleteCommentReactionRoute = registerRoute({
  method: 'delete',
  path: DELETE_COMMENT_REACTION,
  description: 'delete record comment reaction',
  request: { params: commentParamsSchema, body: jsonBody(updateCommentReactionRoSchema) },
  responses: { 200: { description: 'Successfully delete comment reaction.' } },
  tags: ['comment'],
});

export const deleteCommentReaction = async (
  tableId: string,
  recordId: string,
  commentId: string,
  body: IUpdateCommentReactionRo,
) => apiClient.delete<void>(urlBuilder(DELETE_COMMENT_REACTION, { tableId, recordId, commentId }), { data: body });
