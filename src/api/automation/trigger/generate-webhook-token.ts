import { z } from 'zod';

import { triggerParamsSchema } from './trigger-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GENERATE_WEBHOOK_TOKEN = '/base/{baseId}/workflow/{workflowId}/trigger/{triggerId}/generate-webhook-token';

export const generateWebhookTokenVoSchema = z.object({ token: z.string(), secret: z.string() });
export type IGenerateWebhookTokenVo = z.infer<typeof generateWebhookTokenVoSchema>;

export const generateWebhookTokenRoute = registerRoute({
  method: 'post',
  path: GENERATE_WEBHOOK_TOKEN,
  title: 'Post project workflow trigger generate webhook token',
  description: 'Generate a new webhook token for the trigger',
  request: { params: triggerParamsSchema },
  responses: { 200: jsonResponse('Successfully generated webhook token', generateWebhookTokenVoSchema) },
  tags: ['automation'],
});

export const generateWebhookToken = async (baseId: string, workflowId: string, triggerId: string) =>
  apiClient.post<IGenerateWebhookTokenVo>(urlBuilder(GENERATE_WEBHOOK_TOKEN, { baseId, workflowId, triggerId }));
