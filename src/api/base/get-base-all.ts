import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { getBaseItemSchema, type IGetBaseItem } from './get-base';

export const GET_BASE_ALL = '/base/access/all';

/** "space" is the order that everybody in a space sees, "personal" the one that the user has chosen. */
export const BASE_LIST_ORDER_BY = ['space', 'personal'] as const;

export const getBaseAllRoSchema = z.object({ orderBy: z.enum(BASE_LIST_ORDER_BY).optional() });
export type IGetBaseAllRo = z.infer<typeof getBaseAllRoSchema>;

export const GetBaseAllRoute = registerRoute({
  method: 'get',
  path: GET_BASE_ALL,
  title: 'List accessible projects',
  summary: 'Get all project list',
  description: 'List every project that the caller can reach, in every space.',
  request: { query: getBaseAllRoSchema },
  responses: { 200: jsonResponse('The projects', z.array(getBaseItemSchema)) },
  tags: ['base'],
});

export const getBaseAll = async (query?: IGetBaseAllRo) =>
  apiClient.get<IGetBaseItem[]>(GET_BASE_ALL, { params: query });
