import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const EXPORT_UNSUBSCRIBE_LIST = '/unsubscribe/export-list/{baseId}';

export const exportUnsubscribeListRoute = registerRoute({
  method: 'get',
  path: EXPORT_UNSUBSCRIBE_LIST,
  description: 'Export unsubscribe list',
  request: { params: baseParamsSchema },
  responses: { 200: { description: 'Export unsubscribe list successfully' } },
  tags: ['unsubscribe'],
});

export const exportUnsubscribeList = async (baseId: string) =>
  apiClient.get<unknown>(urlBuilder(EXPORT_UNSUBSCRIBE_LIST, { baseId }));
