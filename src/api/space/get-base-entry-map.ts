import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { spaceParamsSchema } from './space-params';

export const GET_SPACE_BASE_ENTRY_MAP = '/space/{spaceId}/base-entry-map';

/** The number of bases that a client should ask for. */
export const baseEntryMapDefaultTake = 100;

export const getBaseEntryMapRoSchema = z.object({
  spaceId: z.string(),
  take: z.coerce.number().int().min(1).optional().meta({ description: 'All bases of the space when left out' }),
});
export type IGetBaseEntryMapRo = z.infer<typeof getBaseEntryMapRoSchema>;

export const baseEntryMapVoSchema = z
  .record(z.string(), z.string())
  .meta({ description: 'By project, the path of the table and view that the caller last visited in it' });
export type IBaseEntryMapVo = z.infer<typeof baseEntryMapVoSchema>;

export const GetBaseEntryMapRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_BASE_ENTRY_MAP,
  description: 'Get where the projects of a space open',
  request: { params: spaceParamsSchema, query: getBaseEntryMapRoSchema.pick({ take: true }) },
  responses: { 200: jsonResponse('The entry paths of the projects', baseEntryMapVoSchema) },
  tags: ['space'],
});

export const getBaseEntryMap = async ({ spaceId, take }: IGetBaseEntryMapRo) =>
  apiClient.get<IBaseEntryMapVo>(urlBuilder(GET_SPACE_BASE_ENTRY_MAP, { spaceId }), { params: { take } });
