import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectAppParamsSchema } from '../app-params';
import { deployAppVoSchema } from './deploy-app';

export const GET_DEPLOY_STATUS = '/base/{baseId}/app/{appId}/deploy/status';

export const deployStatusVoSchema = deployAppVoSchema.extend({
  status: z.enum(['idle', 'deploying', 'success', 'failed']).meta({ description: 'Deployment status' }),
  customDomainEnabled: z.boolean().optional().meta({ description: 'Whether app custom domains can be bound' }),
  startTime: z.number().optional().meta({ description: 'Deployment start timestamp' }),
  endTime: z.number().optional().meta({ description: 'Deployment end timestamp' }),
});
export type IDeployStatusVo = z.infer<typeof deployStatusVoSchema>;

export const GetDeployStatusRoute = registerRoute({
  method: 'get',
  path: GET_DEPLOY_STATUS,
  title: 'Get project app deploystatus',
  description: 'Get app deployment status',
  request: { params: projectAppParamsSchema },
  responses: { 200: jsonResponse('Deployment status', deployStatusVoSchema) },
  tags: ['app'],
});

export const getDeployStatus = async (baseId: string, appId: string) =>
  apiClient.get<IDeployStatusVo>(urlBuilder(GET_DEPLOY_STATUS, { baseId, appId }));
