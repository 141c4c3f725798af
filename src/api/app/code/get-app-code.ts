import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { zipResponse } from '../../zip-response';
import { appParamsSchema } from '../app-params';

export const GET_APP_CODE = '/base/{baseId}/app/{appId}/code';

export const GetAppCodeRoute = registerRoute({
  method: 'get',
  path: GET_APP_CODE,
  description: 'Download the app source code of the current version as a ZIP file (env files excluded)',
  request: { params: appParamsSchema },
  responses: { 200: zipResponse('Source code downloaded successfully as ZIP file') },
  tags: ['app'],
});

export const getAppCode = async (baseId: string, appId: string) =>
  apiClient.get<ArrayBuffer>(urlBuilder(GET_APP_CODE, { baseId, appId }), { responseType: 'arraybuffer' });
