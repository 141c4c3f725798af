import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';

export const GET_APP_FILES = '/base/{baseId}/app/{appId}/files';

export const appFileSchema = z.object({
  path: z.string().meta({ description: "The path within the app's source tree" }),
  content: z.string(),
  encoding: z.literal('base64').optional().meta({ description: 'For a file that is no text' }),
});
export type IAppFile = z.infer<typeof appFileSchema>;

export const getAppFilesVoSchema = z.object({ files: z.array(appFileSchema), version: z.number() });
export type IGetAppFilesVo = z.infer<typeof getAppFilesVoSchema>;

export const getAppFilesRoute = registerRoute({
  method: 'get',
  path: GET_APP_FILES,
  description: 'Get app source files (loaded lazily by the editor, not by the preview path)',
  request: { params: appParamsSchema },
  responses: { 200: jsonResponse('App source files', getAppFilesVoSchema) },
  tags: ['app'],
});

export const getAppFiles = async (baseId: string, appId: string) =>
  apiClient.get<IGetAppFilesVo>(urlBuilder(GET_APP_FILES, { baseId, appId }));
