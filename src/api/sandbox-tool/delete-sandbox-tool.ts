import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { type ISandboxToolVo, sandboxToolNameSchema, sandboxToolVoSchema } from './sandbox-tool';
import { inSandboxToolScope, sandboxToolScopeQuery } from './sandbox-tool-scope';

export const DELETE_SANDBOX_TOOL = '/sandbox/tool';

export const deleteSandboxToolRoSchema = inSandboxToolScope({ name: sandboxToolNameSchema });
export type IDeleteSandboxToolRo = z.infer<typeof deleteSandboxToolRoSchema>;

export const DeleteSandboxToolRoute = registerRoute({
  method: 'delete',
  path: DELETE_SANDBOX_TOOL,
  summary: 'Delete sandbox tool',
  description: 'Forget a tool and delete what it stored',
  request: { query: z.object({ ...sandboxToolScopeQuery, name: sandboxToolNameSchema }) },
  responses: { 200: jsonResponse('The deleted tool', sandboxToolVoSchema) },
  tags: ['sandbox'],
});

export const deleteSandboxTool = async (query: IDeleteSandboxToolRo) =>
  apiClient.delete<ISandboxToolVo>(DELETE_SANDBOX_TOOL, { params: query });
