import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { credentialResourceRefSchema } from './credential-resource';
import type { CredentialResourceType } from './credential-type';

export const CALL_COMPOSIO = '/credential/resource/{resourceType}/{resourceId}/composio-call';

/** Either the name of a tool with its arguments, or a request to the service itself. */
export const composioCallRoSchema = z
  .object({
    alias: z.string().meta({ description: 'The alias the connection is granted under on this resource' }),
    toolSlug: z.string().optional(),
    arguments: z.record(z.string(), z.unknown()).optional(),
    endpoint: z.string().optional().meta({ description: 'Path on the toolkit API, e.g. /user/repos' }),
    method: z.string().optional(),
    parameters: z
      .array(z.object({ name: z.string(), value: z.string(), in: z.string() }))
      .optional()
      .meta({ description: 'Parameters of the endpoint, and where in the request each goes' }),
    body: z.unknown().optional(),
  })
  .refine(
    ({ toolSlug, endpoint }) => Boolean(toolSlug) !== Boolean(endpoint),
    'exactly one of toolSlug or endpoint is required',
  )
  .meta({ example: { alias: 'GITHUB', endpoint: '/user/repos', method: 'GET' } });
export type IComposioCallRo = z.infer<typeof composioCallRoSchema>;

export const composioCallVoSchema = z.object({
  data: z.unknown(),
  error: z.string().nullable(),
  logId: z.string().optional(),
});
export type IComposioCallVo = z.infer<typeof composioCallVoSchema>;

export const CallComposioRoute = registerRoute({
  method: 'post',
  path: CALL_COMPOSIO,
  summary: 'Run a call against a Composio-backed connection granted to the resource',
  description:
    'For code running as the resource only (the app’s own token, the automation runtime token, or the sandbox token of a routine / app run). The connection is named by the alias it is granted under; Composio signs the call with its owner’s account.',
  request: { params: credentialResourceRefSchema, body: jsonBody(composioCallRoSchema) },
  responses: { 200: jsonResponse('OK', composioCallVoSchema) },
  tags: ['credential'],
});

export const callComposio = async (
  resourceType: `${CredentialResourceType}`,
  resourceId: string,
  body: IComposioCallRo,
) => apiClient.post<IComposioCallVo>(urlBuilder(CALL_COMPOSIO, { resourceType, resourceId }), body);
