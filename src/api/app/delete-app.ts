import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { appParamsSchema } from './app-params';

export const DELETE_APP = '/base/{baseId}/app/{appId}';

export const deleteAppVoSchema = z.object({ appId: z.string() });
export type IDeleteAppVo = z.infer<typeof deleteAppVoSchema>;

export const DeleteAppRoute = registerRoute({
  method: 'delete',
  path: DELETE_APP,
  summary: 'Delete app',
  description: 'Delete app by its ID.',
  request: { params: appParamsSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['app'],
});

export const deleteApp = async (baseId: string, appId: string) =>
  apiClient.delete<IDeleteAppVo>(urlBuilder(DELETE_APP, { baseId, appId }));
