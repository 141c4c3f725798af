import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { commentParamsSchema } from './comment-params';

export const DELETE_COMMENT = '/comment/{tableId}/{recordId}/{commentId}';

export const DeleteCommentRoute = registerRoute({
  method: 'delete',
  path: DELETE_COMMENT,
  description: 'delete record comment',
  request: { params: commentParamsSchema },
  responses: { 200: { description: 'Successfully delete comment.' } },
  tags: ['comment'],
});

export const deleteComment = async (tableId: string, recordId: string, commentId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_COMMENT, { tableId, recordId, commentId }));
