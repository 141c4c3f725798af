import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectAppParamsSchema } from '../app-params';

export const UNPUBLISH_APP = '/base/{baseId}/app/{appId}/unpublish';

export const unpublishAppVoSchema = z.object({
  status: z.enum(['success', 'failed']).meta({ description: 'Unpublish result status' }),
  error: z.string().optional().meta({ description: 'Error message if failed' }),
});
export type IUnpublishAppVo = z.infer<typeof unpublishAppVoSchema>;

export const UnpublishAppRoute = registerRoute({
  method: 'post',
  path: UNPUBLISH_APP,
  description:
    'Unpublish an app by deleting all Vercel deployments. The Vercel project, env vars, and custom domain configuration are preserved so the app can be republished later.',
  request: { params: projectAppParamsSchema },
  responses: { 201: jsonResponse('Unpublish result', unpublishAppVoSchema) },
  tags: ['app'],
});

/** Even if the call succeeds, the app may still be public: the answer says so. */
export const unpublishApp = async (baseId: string, appId: string) =>
  apiClient.post<IUnpublishAppVo>(urlBuilder(UNPUBLISH_APP, { baseId, appId }));
