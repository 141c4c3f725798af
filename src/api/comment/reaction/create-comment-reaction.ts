import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { commentParamsSchema } from '../comment-params';
import { type IUpdateCommentReactionRo, updateCommentReactionRoSchema } from './comment-reaction';

export const CREATE_COMMENT_REACTION = '/comment/{tableId}/{recordId}/{commentId}/reaction';

export const CreateCommentReactionRoute = registerRoute({
  method: 'patch',
  path: CREATE_COMMENT_REACTION,
  description: 'create record comment reaction',
  request: { params: commentParamsSchema, body: jsonBody(updateCommentReactionRoSchema) },
  responses: { 201: { description: 'Successfully create comment reaction.' } },
  tags: ['comment'],
});

export const createCommentReaction = async (
  tableId: string,
  recordId: string,
  commentId: string,
  body: IUpdateCommentReactionRo,
) => apiClient.patch<void>(urlBuilder(CREATE_COMMENT_REACTION, { tableId, recordId, commentId }), body);
