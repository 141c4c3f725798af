import { z } from 'zod';

import { principalTypeSchema } from './principal-type';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_SANDBOX_SESSIONS = '/admin/sandbox/sessions';

export const sessionRecordSchema = z.object({
  id: z.string(),
  principalId: z.string(),
  principalType: z.string(),
  sandboxId: z.string(),
  providerType: z.string(),
  status: z.string(),
  destroyReason: z.string().nullable(),
  createdTime: z.string(),
  lastActivityTime: z.string(),
  destroyedTime: z.string().nullable(),
  sandboxDomain: z.string().optional(),
  remainingMs: z.number().optional(),
  metadata: z.object({ image: z.string().optional() }).nullish(),
});

export const getSandboxSessionsQuerySchema = z
  .object({
    status: z.string(),
    providerType: z.string(),
    principalId: z.string(),
    principalType: principalTypeSchema,
    sandboxId: z.string(),
    startDate: z.string(),
    endDate: z.string(),
    sortBy: z.string(),
    sortOrder: z.string(),
    limit: z.coerce.number<number>(),
    offset: z.coerce.number<number>(),
  })
  .partial();
export type IGetSandboxSessionsQuery = z.input<typeof getSandboxSessionsQuerySchema>;

export const sandboxSessionsResponseSchema = z.object({
  sessions: z.array(sessionRecordSchema),
  total: z.number(),
  hasMore: z.boolean(),
});
export type ISandboxSessionsResponse = z.infer<typeof sandboxSessionsResponseSchema>;

export const getSandboxSessionsRoute = registerRoute({
  method: 'get',
  path: GET_SANDBOX_SESSIONS,
  description: 'List sandbox sessions (admin)',
  request: { query: getSandboxSessionsQuerySchema },
  responses: { 200: jsonResponse('List sandbox sessions (admin)', sandboxSessionsResponseSchema) },
  tags: ['admin', 'sandbox'],
});

export const getSandboxSessions = async (query?: IGetSandboxSessionsQuery) =>
  apiClient.get<ISandboxSessionsResponse>(GET_SANDBOX_SESSIONS, { params: query });
