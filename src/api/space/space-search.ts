import { z } from 'zod';

import { apiClient } from '../api-client';
import { ResourceType } from '../resource-type';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { spaceParamsSchema } from './space-params';

export const SPACE_SEARCH = '/space/{spaceId}/search';

export const spaceSearchRoSchema = z.object({
  type: z.enum(ResourceType).optional().meta({ description: 'Only hits of this kind' }),
  search: z.string().min(1),
  pageSize: z.coerce.number().int().min(1).max(50).default(10),
  cursor: z.string().optional().meta({ description: 'The `nextCursor` of the page before; none for the first page' }),
});
export type ISpaceSearchRo = z.input<typeof spaceSearchRoSchema>;

export const spaceSearchItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  type: z.enum(ResourceType),
  icon: z.string().nullable(),
  baseId: z.string(),
  baseName: z.string(),
  createdTime: z.string(),
  createdUser: z.object({ id: z.string(), name: z.string(), avatar: z.string().nullable() }).optional(),
});
export type ISpaceSearchItem = z.infer<typeof spaceSearchItemSchema>;

export const spaceSearchVoSchema = z.object({
  list: z.array(spaceSearchItemSchema),
  total: z.number().meta({ description: 'The hits of all pages' }),
  nextCursor: z.string().nullable().meta({ description: 'Null on the last page' }),
});
export type ISpaceSearchVo = z.infer<typeof spaceSearchVoSchema>;

export const SpaceSearchRoute = registerRoute({
  method: 'get',
  path: SPACE_SEARCH,
  description: 'Search the projects of a space and what is in them',
  request: { params: spaceParamsSchema, query: spaceSearchRoSchema },
  responses: { 200: jsonResponse('A page of hits', spaceSearchVoSchema) },
  tags: ['space'],
});

export const spaceSearch = async (spaceId: string, query: ISpaceSearchRo, signal?: AbortSignal) =>
  apiClient.get<ISpaceSearchVo>(urlBuilder(SPACE_SEARCH, { spaceId }), { params: query, signal });
