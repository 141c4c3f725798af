import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_AI_DISABLE_ACTIONS = '/{baseId}/ai/disable-ai-actions';

export const getAIDisableActionsVoSchema = z.object({ disableActions: z.array(z.string()) });
export type IGetAIDisableActionsVo = z.infer<typeof getAIDisableActionsVoSchema>;

export const GetAIDisableActionsRoute = registerRoute({
  method: 'get',
  path: GET_AI_DISABLE_ACTIONS,
  description: 'Get the disable ai actions',
  request: { params: z.object({ baseId: z.string() }) },
  responses: { 200: jsonResponse('Returns the configuration of ai.', getAIDisableActionsVoSchema) },
  tags: ['ai'],
});

export const getAIDisableActions = async (baseId: string) =>
  apiClient.get<IGetAIDisableActionsVo>(urlBuilder(GET_AI_DISABLE_ACTIONS, { baseId }));
