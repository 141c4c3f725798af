import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';

export const DEVICE_DECISION = '/oauth/device/decision';

export const deviceDecisionRoSchema = z.object({ userCode: z.string(), approve: z.boolean() });
export type IDeviceDecisionRo = z.infer<typeof deviceDecisionRoSchema>;

export const deviceDecisionRoute = registerRoute({
  method: 'post',
  path: DEVICE_DECISION,
  description: 'Approve or deny a device authorization request',
  request: { body: jsonBody(deviceDecisionRoSchema) },
  responses: { 201: { description: 'Decision recorded' } },
  tags: ['oauth'],
});

export const deviceDecision = async (body: IDeviceDecisionRo) => apiClient.post<void>(DEVICE_DECISION, body);
