import { z } from 'zod';

import { apiClient } from '../../api-client';
import { appDeployProviderSchema } from '../../app/app-deploy-provider';
import { jsonResponse, registerRoute } from '../../route';

export const GET_APP_DEPLOY_PROVIDER = '/admin/setting/app-deploy-provider';

export const appDeployProviderVoSchema = z.object({
  provider: appDeployProviderSchema,
  source: z.enum(['setting', 'env', 'default']).meta({ description: 'Where the choice comes from' }),
});
export type IAppDeployProviderVo = z.infer<typeof appDeployProviderVoSchema>;

export const GetAppDeployProviderRoute = registerRoute({
  method: 'get',
  path: GET_APP_DEPLOY_PROVIDER,
  description: 'Get the effective app deploy provider for new deployments',
  request: {},
  responses: { 200: jsonResponse('Effective app deploy provider.', appDeployProviderVoSchema) },
  tags: ['admin'],
});

export const getAppDeployProvider = async () => apiClient.get<IAppDeployProviderVo>(GET_APP_DEPLOY_PROVIDER);
