import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { gatewayApiModelSchema } from './gateway-api-model';

export const GET_AI_PROXY_GATEWAY_MODELS = '/v1/ai-proxy/gateway-models';

export const getGatewayModelsVoSchema = z.object({
  configured: z.boolean(),
  models: z.array(gatewayApiModelSchema),
});
export type IGetGatewayModelsVo = z.infer<typeof getGatewayModelsVoSchema>;

export const GetAiProxyGatewayModelsRoute = registerRoute({
  method: 'get',
  path: GET_AI_PROXY_GATEWAY_MODELS,
  description: 'Get AI Gateway models supported by the agent runtime',
  responses: {
    200: jsonResponse(
      'Supported gateway models; configured=false when no gateway key is set.',
      getGatewayModelsVoSchema,
    ),
  },
  tags: ['admin'],
});

export const getAiProxyGatewayModels = async () => apiClient.get<IGetGatewayModelsVo>(GET_AI_PROXY_GATEWAY_MODELS);
