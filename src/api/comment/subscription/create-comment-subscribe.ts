import { apiClient } from '../../api-client';
import { recordParamsSchema } from '../../record/record-params';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const CREATE_COMMENT_SUBSCRIBE = '/comment/{tableId}/{recordId}/subscribe';

export const CreateCommentSubscribeRoute = registerRoute({
  method: 'post',
  path: CREATE_COMMENT_SUBSCRIBE,
  description: "subscribe record comment's active",
  request: { params: recordParamsSchema },
  responses: { 201: { description: 'Successfully subscribe record comment.' } },
  tags: ['comment'],
});

export const createCommentSubscribe = async (tableId: string, recordId: string) =>
  apiClient.post<void>(urlBuilder(CREATE_COMMENT_SUBSCRIBE, { tableId, recordId }));
