import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';
import { appFileSchema } from './get-app-files';

export const UPDATE_APP_FILES = '/base/{baseId}/app/{appId}/files';

export const updateAppFilesRoSchema = z.object({
  files: z.array(appFileSchema),
  description: z.string().optional().meta({ description: 'What the change is about' }),
});
export type IUpdateAppFilesRo = z.infer<typeof updateAppFilesRoSchema>;

export const updateAppFilesRoute = registerRoute({
  method: 'patch',
  path: UPDATE_APP_FILES,
  title: 'Patch project app files',
  description: 'Update app files',
  request: { params: appParamsSchema },
  responses: { 200: { description: 'App files updated' } },
  tags: ['app'],
});

export const updateAppFiles = async (baseId: string, appId: string, body: IUpdateAppFilesRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_APP_FILES, { baseId, appId }), body);
