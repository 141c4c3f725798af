import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { zipResponse } from '../../zip-response';
import { appParamsSchema } from '../app-params';

export const EXPORT_APP_CODE = '/base/{baseId}/app/{appId}/export-code';

export const ExportCodeRoute = registerRoute({
  method: 'get',
  path: EXPORT_APP_CODE,
  title: 'Get project app export code',
  description: 'Export app source code as a ZIP file',
  request: { params: appParamsSchema },
  responses: { 200: zipResponse('Source code exported successfully as ZIP file') },
  tags: ['app'],
});

export const exportAppCode = async (baseId: string, appId: string) =>
  apiClient.get<Blob>(urlBuilder(EXPORT_APP_CODE, { baseId, appId }), { responseType: 'blob' });
