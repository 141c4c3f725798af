import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const GET_DEFAULT_VIEW_ID = '/base/{baseId}/table/{tableId}/default-view-id';

export const getDefaultViewIdVoSchema = z.object({ id: z.string() });
export type IGetDefaultViewIdVo = z.infer<typeof getDefaultViewIdVoSchema>;

export const GetDefaultViewIdRoute = registerRoute({
  method: 'get',
  path: GET_DEFAULT_VIEW_ID,
  summary: 'Get default view id',
  description: "Retrieve the id of the table's default view.",
  request: { params: baseTableParamsSchema },
  responses: { 200: jsonResponse('Returns the id of the default view.', getDefaultViewIdVoSchema) },
  tags: ['table'],
});

export const getDefaultViewId = async (baseId: string, tableId: string) =>
  apiClient.get<IGetDefaultViewIdVo>(urlBuilder(GET_DEFAULT_VIEW_ID, { baseId, tableId }));
