import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectParamsSchema } from '../app-params';

export const RUN_APP = '/base/{baseId}/app/{appId}/run';

export const runAppVoSchema = z.object({ previewUrl: z.string().optional().meta({ description: 'Preview URL' }) });
export type IRunAppVo = z.infer<typeof runAppVoSchema>;

export const RunAppRoute = registerRoute({
  method: 'post',
  path: RUN_APP,
  title: 'Post project app run',
  description: 'Run the app code',
  request: { params: projectParamsSchema.extend({ appId: z.string() }) },
  responses: { 201: jsonResponse('The app running result', runAppVoSchema) },
  tags: ['app'],
});

/** Starts the newest code in the preview sandbox. */
export const runApp = async (baseId: string, appId: string) =>
  apiClient.post<IRunAppVo>(urlBuilder(RUN_APP, { baseId, appId }));
