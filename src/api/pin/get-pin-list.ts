import { z } from 'zod';

import { ViewType } from '@/core/views/view-type';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute, withRepeatedKeys } from '../route';
import { serializeArrayAwareQuery } from '../url';
import { PinType } from './pin-type';

export const GET_PIN_LIST = '/pin/list';

export const getPinListRoSchema = z.object({
  type: z.union([z.enum(PinType), z.array(z.enum(PinType))]).optional(),
});
export type IGetPinListRo = z.infer<typeof getPinListRoSchema>;

export const IGetPinListVoSchema = z.array(
  z.object({
    id: z.string(),
    type: z.enum(PinType),
    order: z.number(),
    name: z.string(),
    icon: z.string().optional(),
    parentBaseId: z.string().optional(),
    viewMeta: z.object({ tableId: z.string(), type: z.enum(ViewType), pluginLogo: z.string().optional() }).optional(),
    chatMeta: z
      .object({
        type: z.string(),
        resourceId: z.string().optional(),
        lastModifiedTime: z.string().optional(),
        state: z.string().optional(),
        unread: z.boolean().optional(),
      })
      .optional(),
  }),
);
export type IGetPinListVo = z.infer<typeof IGetPinListVoSchema>;

export const GetPinRoute = registerRoute({
  method: 'get',
  path: GET_PIN_LIST,
  description: 'Get  pin list',
  request: { query: withRepeatedKeys(getPinListRoSchema) },
  responses: { 200: jsonResponse('Get  pin list, include project pin', IGetPinListVoSchema) },
  tags: ['pin'],
});

export const getPinList = async (query: IGetPinListRo) =>
  apiClient.get<IGetPinListVo>(GET_PIN_LIST, { params: query, paramsSerializer: serializeArrayAwareQuery });
