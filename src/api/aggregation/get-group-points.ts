import type { z } from 'zod';

import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { groupPointsVoSchema, type IGroupPointsVo } from '../record/group-points';
import { contentQueryBaseSchema } from '../record/record-query';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const GET_GROUP_POINTS = '/table/{tableId}/aggregation/group-points';

export const groupPointsRoSchema = contentQueryBaseSchema.pick({
  viewId: true,
  filter: true,
  search: true,
  groupBy: true,
  collapsedGroupIds: true,
  ignoreViewQuery: true,
});
export type IGroupPointsRo = z.output<typeof groupPointsRoSchema>;

export const GetGroupPointsRoute = registerRoute({
  method: 'get',
  path: GET_GROUP_POINTS,
  summary: 'Get group points',
  description: 'Retrieve the distribution and count of records over the group points of the view.',
  request: { params: tableParamsSchema, query: groupPointsRoSchema },
  responses: { 200: jsonResponse('Group points for the view', groupPointsVoSchema) },
  tags: ['aggregation'],
});

export const getGroupPoints = async (tableId: string, query: IGroupPointsRo = {}) =>
  apiClient.get<IGroupPointsVo>(urlBuilder(GET_GROUP_POINTS, { tableId }), {
    params: recordQuery(query, ['filter', 'groupBy', 'collapsedGroupIds']),
  });
