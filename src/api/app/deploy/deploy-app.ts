import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectAppParamsSchema } from '../app-params';

export const DEPLOY_APP = '/base/{baseId}/app/{appId}/deploy';

export const deployAppRoSchema = z.object({
  showBadge: z.boolean().optional().meta({ description: 'Leave it out to keep the setting' }),
});
export type IDeployAppRo = z.infer<typeof deployAppRoSchema>;

export const deployAppVoSchema = z.object({
  status: z.enum(['deploying', 'success', 'failed']).meta({ description: 'Deployment status' }),
  version: z.number().optional().meta({ description: 'App version' }),
  deploymentId: z.string().optional().meta({ description: 'Deployment id' }),
  publicUrl: z.string().optional().meta({ description: 'Public URL' }),
  error: z.string().optional().meta({ description: 'Error message if failed' }),
});
export type IDeployAppVo = z.infer<typeof deployAppVoSchema>;

export const DeployAppRoute = registerRoute({
  method: 'post',
  path: DEPLOY_APP,
  title: 'Post project app deploy',
  description: 'Deploy app',
  request: { params: projectAppParamsSchema, body: jsonBody(deployAppRoSchema) },
  responses: { 201: jsonResponse('Deployment result', deployAppVoSchema) },
  tags: ['app'],
});

/** The call does not reject when the deploy fails: the answer says whether the deploy has succeeded. */
export const deployApp = async (baseId: string, appId: string, body?: IDeployAppRo) =>
  apiClient.post<IDeployAppVo>(urlBuilder(DEPLOY_APP, { baseId, appId }), body);
