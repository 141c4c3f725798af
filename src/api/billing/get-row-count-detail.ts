import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_ROW_COUNT_DETAIL = '/space/{spaceId}/billing/row-count-detail';

export const rowCountDetailItemSchema = z.object({
  baseId: z.string(),
  baseName: z.string(),
  isBaseInTrash: z.boolean(),
  activeRowCount: z.number(),
  trashRowCount: z.number(),
  totalRowCount: z.number(),
});

export const rowCountDetailVoSchema = z.object({
  bases: z.array(rowCountDetailItemSchema),
  totalActiveRowCount: z.number(),
  totalTrashRowCount: z.number(),
  totalRowCount: z.number(),
});
export type IRowCountDetailVo = z.infer<typeof rowCountDetailVoSchema>;

export const GetRowCountDetailRoute = registerRoute({
  method: 'get',
  path: GET_ROW_COUNT_DETAIL,
  description: 'Get per-project row count breakdown for a space',
  request: { params: z.object({ spaceId: z.string() }) },
  responses: {
    200: jsonResponse('Returns per-project row count detail with trash breakdown.', rowCountDetailVoSchema),
  },
  tags: ['billing', 'usage'],
});

export const getRowCountDetail = async (spaceId: string) =>
  apiClient.get<IRowCountDetailVo>(urlBuilder(GET_ROW_COUNT_DETAIL, { spaceId }));
