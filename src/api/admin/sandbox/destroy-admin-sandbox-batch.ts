import { z } from 'zod';

import { principalTypeSchema } from './principal-type';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const DESTROY_SANDBOX_BATCH = '/admin/sandbox/destroy-batch';

/** Without a filter, every sandbox is destroyed. */
export const destroyAdminSandboxBatchRequestSchema = z.object({
  principalType: principalTypeSchema.optional(),
  status: z.string().optional(),
});
export type IDestroyAdminSandboxBatchRequest = z.input<typeof destroyAdminSandboxBatchRequestSchema>;

export const destroyAdminSandboxBatchResponseSchema = z.object({
  total: z.number(),
  succeeded: z.number(),
  failed: z.array(z.object({ principalId: z.string(), error: z.string() })),
});
export type IDestroyAdminSandboxBatchResponse = z.infer<typeof destroyAdminSandboxBatchResponseSchema>;

export const destroyAdminSandboxBatchRoute = registerRoute({
  method: 'post',
  path: DESTROY_SANDBOX_BATCH,
  description: 'Destroy sandboxes in bulk by filter (admin)',
  request: { body: jsonBody(destroyAdminSandboxBatchRequestSchema) },
  responses: {
    200: jsonResponse('Destroy sandboxes in bulk by filter (admin)', destroyAdminSandboxBatchResponseSchema),
  },
  tags: ['admin', 'sandbox'],
});

export const destroyAdminSandboxBatch = async (body: IDestroyAdminSandboxBatchRequest) =>
  apiClient.post<IDestroyAdminSandboxBatchResponse>(DESTROY_SANDBOX_BATCH, body);
