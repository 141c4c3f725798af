import { apiClient } from '../../api-client';
import { recordParamsSchema } from '../../record/record-params';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_COMMENT_SUBSCRIBE = '/comment/{tableId}/{recordId}/subscribe';

export const DeleteCommentSubscribeRoute = registerRoute({
  method: 'delete',
  path: DELETE_COMMENT_SUBSCRIBE,
  description: 'unsubscribe record comment',
  request: { params: recordParamsSchema },
  responses: { 200: { description: 'Successfully subscribe record comment.' } },
  tags: ['comment'],
});

export const deleteCommentSubscribe = async (tableId: string, recordId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_COMMENT_SUBSCRIBE, { tableId, recordId }));
