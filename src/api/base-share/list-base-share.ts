import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseShareVoSchema } from './base-share';

export const LIST_BASE_SHARE = '/base/{baseId}/share';

export const listBaseShareItemSchema = baseShareVoSchema.pick({ nodeId: true });
export type IListBaseShareItem = z.infer<typeof listBaseShareItemSchema>;

export const listBaseShareVoSchema = z.array(listBaseShareItemSchema);
export type IListBaseShareVo = z.infer<typeof listBaseShareVoSchema>;

export const ListBaseShareRoute = registerRoute({
  method: 'get',
  path: LIST_BASE_SHARE,
  title: 'List shared project node IDs',
  description: 'List the IDs of shared nodes in a project.',
  request: { params: baseParamsSchema },
  responses: { 200: jsonResponse('Returns list of shared node IDs', listBaseShareVoSchema) },
  tags: ['base-share'],
});

export const listBaseShare = async (baseId: string) =>
  apiClient.get<IListBaseShareVo>(urlBuilder(LIST_BASE_SHARE, { baseId }));
