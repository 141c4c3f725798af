import { z } from 'zod';

import { apiClient } from '../api-client';
import { getBaseItemSchema, type IGetBaseItem } from '../base/get-base';
import { BASE_LIST_ORDER_BY } from '../base/get-base-all';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_BASE_LIST = '/space/{spaceId}/base';

export const getBaseListRoSchema = z.object({ spaceId: z.string() });
export type IGetBaseListRo = z.infer<typeof getBaseListRoSchema>;

export const getBaseListQuerySchema = z.object({
  orderBy: z.enum(BASE_LIST_ORDER_BY).optional().meta({
    description: "The order that everybody in the space shares, or the caller's own",
  }),
});
export type IGetBaseListQuery = z.infer<typeof getBaseListQuerySchema>;

export const GetBaseListRoute = registerRoute({
  method: 'get',
  path: GET_BASE_LIST,
  title: 'List projects in a space',
  description: 'List the projects of a space',
  request: { params: getBaseListRoSchema, query: getBaseListQuerySchema },
  responses: { 200: jsonResponse('The projects of the space', z.array(getBaseItemSchema)) },
  tags: ['base'],
});

export const getBaseList = async (params: IGetBaseListRo, query?: IGetBaseListQuery) =>
  apiClient.get<IGetBaseItem[]>(urlBuilder(GET_BASE_LIST, params), { params: query });
