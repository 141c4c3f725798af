import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { type ISandboxToolVo, sandboxToolVoSchema } from './sandbox-tool';
import { inSandboxToolScope, sandboxToolScopeQuery } from './sandbox-tool-scope';

export const LIST_SANDBOX_TOOL = '/sandbox/tool';

export const listSandboxToolRoSchema = inSandboxToolScope({});
export type IListSandboxToolRo = z.infer<typeof listSandboxToolRoSchema>;

export const ListSandboxToolRoute = registerRoute({
  method: 'get',
  path: LIST_SANDBOX_TOOL,
  summary: 'List sandbox tools',
  description: 'List the tools that a user or a space bot has registered',
  request: { query: z.object(sandboxToolScopeQuery) },
  responses: { 200: jsonResponse('The tools', z.array(sandboxToolVoSchema)) },
  tags: ['sandbox'],
});

export const listSandboxTools = async (query: IListSandboxToolRo) =>
  apiClient.get<ISandboxToolVo[]>(LIST_SANDBOX_TOOL, { params: query });
