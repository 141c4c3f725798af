import { z } from 'zod';

import { apiClient } from '../../api-client';

export const RESOLVE_SANDBOX_PRINCIPALS = '/admin/sandbox/resolve-principals';

export const resolvePrincipalsBodySchema = z.object({ principalIds: z.array(z.string()).max(200) });
export type IResolvePrincipalsBody = z.input<typeof resolvePrincipalsBodySchema>;

export const resolvedPrincipalSchema = z.object({
  type: z.enum(['user', 'app']),
  name: z.string(),
  baseId: z.string().optional(),
  publicUrl: z.string().optional(),
  publishedVersion: z.number().optional(),
  createdBy: z.string().optional(),
  createdByName: z.string().optional(),
  baseName: z.string().optional(),
  spaceId: z.string().optional(),
  spaceName: z.string().optional(),
});

/** The owners of sandboxes, by the ids in the request. */
export const resolvePrincipalsResponseSchema = z.record(z.string(), resolvedPrincipalSchema);
export type IResolvePrincipalsResponse = z.infer<typeof resolvePrincipalsResponseSchema>;

export const resolveSandboxPrincipals = async (body: IResolvePrincipalsBody) =>
  apiClient.post<IResolvePrincipalsResponse>(RESOLVE_SANDBOX_PRINCIPALS, body);
