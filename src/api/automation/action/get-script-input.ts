import { z } from 'zod';

import { actionParamsSchema } from './action-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const WORKFLOW_ACTION_GET_SCRIPT_INPUT = '/base/{baseId}/workflow/{workflowId}/action/{actionId}/script-input';

export const getScriptInputVoSchema = z.object({
  success: z.boolean(),
  integrations: z.record(z.string(), z.any()).optional(),
  error: z.string().optional(),
});
export type IGetScriptInputVo = z.infer<typeof getScriptInputVoSchema>;

export const getScriptInputRoute = registerRoute({
  method: 'get',
  path: WORKFLOW_ACTION_GET_SCRIPT_INPUT,
  title: 'Get project workflow action script input',
  description: 'Get script integrations for a workflow action',
  request: { params: actionParamsSchema },
  responses: { 200: jsonResponse('Script integrations data', getScriptInputVoSchema) },
  tags: ['automation'],
});

export const getScriptInput = async (baseId: string, workflowId: string, actionId: string) =>
  apiClient.get<IGetScriptInputVo>(urlBuilder(WORKFLOW_ACTION_GET_SCRIPT_INPUT, { baseId, workflowId, actionId }));
