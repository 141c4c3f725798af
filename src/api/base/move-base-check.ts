import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { dataDbModeSchema } from '../space/data-db-binding';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';
import { crossSpaceBaseAffectedFieldSchema } from './cross-space-affected-field';

export const MOVE_BASE_CHECK = '/base/{baseId}/move-check';

export const crossSpaceAffectedFieldSchema = crossSpaceBaseAffectedFieldSchema.extend({
  baseId: z.string(),
  baseName: z.string(),
  reason: z.enum(['direct_link', 'incoming_link']).meta({
    description: 'Whether a field of the project leads out of it, or a field of another project into it',
  }),
});
export type ICrossSpaceAffectedField = z.infer<typeof crossSpaceAffectedFieldSchema>;

export const moveBaseDataDbEndpointSchema = z.object({
  mode: dataDbModeSchema,
  cacheKey: z.string(),
  connectionId: z.string().optional(),
  displayHost: z.string().nullish(),
  displayDatabase: z.string().nullish(),
  internalSchema: z.string().optional(),
});
export type IMoveBaseDataDbEndpoint = z.infer<typeof moveBaseDataDbEndpointSchema>;

export const moveBaseDataDbCheckSchema = z.object({
  sameDataDb: z.boolean(),
  requiresPhysicalMove: z.boolean(),
  source: moveBaseDataDbEndpointSchema,
  target: moveBaseDataDbEndpointSchema,
  estimatedBytes: z.number().optional(),
  estimatedRows: z.number().optional(),
});
export type IMoveBaseDataDbCheck = z.infer<typeof moveBaseDataDbCheckSchema>;

export const moveBaseCheckVoSchema = z.object({
  affectedFields: z.array(crossSpaceAffectedFieldSchema),
  dataDb: moveBaseDataDbCheckSchema.optional(),
});
export type IMoveBaseCheckVo = z.infer<typeof moveBaseCheckVoSchema>;

export const MoveBaseCheckRoute = registerRoute({
  method: 'get',
  path: MOVE_BASE_CHECK,
  title: 'Check project move requirements',
  description: 'Find out which fields a move into another space would convert, and whether the data have to be copied.',
  request: { params: baseParamsSchema, query: z.object({ spaceId: z.string() }) },
  responses: { 200: jsonResponse('What the move would do', moveBaseCheckVoSchema) },
  tags: ['base'],
});

export const moveBaseCheck = async (baseId: string, spaceId: string) =>
  apiClient.get<IMoveBaseCheckVo>(urlBuilder(MOVE_BASE_CHECK, { baseId }), { params: { spaceId } });
