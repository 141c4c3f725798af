import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DESTROY_SANDBOX = '/admin/sandbox/{principalId}';

export const destroySandboxResponseSchema = z.object({ success: z.boolean(), providerStopped: z.boolean().optional() });
export type IDestroySandboxResponse = z.infer<typeof destroySandboxResponseSchema>;

export const destroySandboxRoute = registerRoute({
  method: 'delete',
  path: DESTROY_SANDBOX,
  description: 'Destroy a sandbox by scope key (admin)',
  request: { params: z.object({ principalId: z.string() }), query: z.object({ force: z.string().optional() }) },
  responses: { 200: jsonResponse('Destroy a sandbox by scope key (admin)', destroySandboxResponseSchema) },
  tags: ['admin', 'sandbox'],
});

/** `principalId` is the id of the user, app, bot or routine that the sandbox belongs to. */
export const destroyAdminSandbox = async (principalId: string, query?: { force?: string }) =>
  apiClient.delete<IDestroySandboxResponse>(urlBuilder(DESTROY_SANDBOX, { principalId }), { params: query });
