import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DECISION_INFO_GET = '/oauth/decision/{transactionId}';

export const decisionInfoGetVoSchema = z.object({
  name: z.string(),
  description: z.string().optional(),
  homepage: z.url().optional(),
  logo: z.url().optional(),
  scopes: z.array(z.string()).optional(),
  dynamicRegistration: z.boolean().optional().meta({ description: 'Whether the application registered itself' }),
  redirectUri: z.string().optional(),
});
export type IDecisionInfoGetVo = z.infer<typeof decisionInfoGetVoSchema>;

export const decisionInfoGetRoute = registerRoute({
  method: 'get',
  path: DECISION_INFO_GET,
  description: 'Get the OAuth application',
  request: { params: z.object({ transactionId: z.string() }) },
  responses: { 200: jsonResponse('Returns the OAuth application', decisionInfoGetVoSchema) },
  tags: ['oauth'],
});

export const decisionInfoGet = async (transactionId: string) =>
  apiClient.get<IDecisionInfoGetVo>(urlBuilder(DECISION_INFO_GET, { transactionId }));
