import type { z } from 'zod';

import { groupPointsRoSchema } from '../aggregation/get-group-points';
import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { groupPointsVoSchema, type IGroupPointsVo } from '../record/group-points';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { OF_THE_VIEW, shareParamsSchema } from './share-params';

export const SHARE_VIEW_GROUP_POINTS = '/share/{shareId}/view/group-points';

export const shareViewGroupPointsRoSchema = groupPointsRoSchema.omit(OF_THE_VIEW);
export type IShareViewGroupPointsRo = z.output<typeof shareViewGroupPointsRoSchema>;

export const ShareViewGroupPointsRoute = registerRoute({
  method: 'get',
  path: SHARE_VIEW_GROUP_POINTS,
  description: 'Get group points for the share view',
  request: { params: shareParamsSchema, query: shareViewGroupPointsRoSchema },
  responses: { 200: jsonResponse('Group points for the share view', groupPointsVoSchema) },
  tags: ['share'],
});

export const getShareViewGroupPoints = async (shareId: string, query: IShareViewGroupPointsRo = {}) =>
  apiClient.get<IGroupPointsVo>(urlBuilder(SHARE_VIEW_GROUP_POINTS, { shareId }), {
    params: recordQuery(query, ['filter', 'groupBy', 'collapsedGroupIds']),
  });
