import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import {
  type ISandboxToolVo,
  sandboxToolCommandSchema,
  sandboxToolDescriptionSchema,
  sandboxToolNameSchema,
  sandboxToolPathsSchema,
  sandboxToolVoSchema,
} from './sandbox-tool';
import { inSandboxToolScope } from './sandbox-tool-scope';

export const UPSERT_SANDBOX_TOOL = '/sandbox/tool';

export const upsertSandboxToolRoSchema = inSandboxToolScope({
  name: sandboxToolNameSchema,
  command: sandboxToolCommandSchema.optional(),
  description: sandboxToolDescriptionSchema.optional(),
  paths: sandboxToolPathsSchema.optional(),
});
export type IUpsertSandboxToolRo = z.infer<typeof upsertSandboxToolRoSchema>;

export const UpsertSandboxToolRoute = registerRoute({
  method: 'post',
  path: UPSERT_SANDBOX_TOOL,
  summary: 'Upsert sandbox tool',
  description:
    'Create a tool, or update the one that has this name in the scope. Its paths are linked back into the home ' +
    'whenever the sandbox is rebuilt, and its command is run again on demand. A path belongs to one tool only.',
  request: { body: jsonBody(upsertSandboxToolRoSchema) },
  responses: { 201: jsonResponse('Created or updated', sandboxToolVoSchema) },
  tags: ['sandbox'],
});

export const upsertSandboxTool = async (body: IUpsertSandboxToolRo) =>
  apiClient.post<ISandboxToolVo>(UPSERT_SANDBOX_TOOL, body);
