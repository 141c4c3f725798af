import { z } from 'zod';

import { apiClient } from '../../api-client';
import { appDeployProviderSchema } from '../../app/app-deploy-provider';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const TEST_APP_DEPLOY = '/admin/setting/app-config/test-deploy';

export const testAppDeployRoSchema = z.object({ provider: appDeployProviderSchema });
export type ITestAppDeployRo = z.infer<typeof testAppDeployRoSchema>;

export const testAppDeployVoSchema = z.object({
  ok: z.boolean(),
  layer: z.string().optional().meta({ description: 'The layer that the result is about' }),
  message: z.string().optional(),
});
export type ITestAppDeployVo = z.infer<typeof testAppDeployVoSchema>;

export const TestAppDeployRoute = registerRoute({
  method: 'post',
  path: TEST_APP_DEPLOY,
  description: 'Test connectivity of the selected app deployment provider',
  request: { body: jsonBody(testAppDeployRoSchema) },
  responses: { 200: jsonResponse('Deployment provider connectivity result.', testAppDeployVoSchema) },
  tags: ['admin'],
});

export const testAppDeploy = async (body: ITestAppDeployRo) => apiClient.post<ITestAppDeployVo>(TEST_APP_DEPLOY, body);
