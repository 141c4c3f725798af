import type { z } from 'zod';

import {
  calendarDailyCollectionRoSchema,
  calendarDailyCollectionVoSchema,
  type ICalendarDailyCollectionVo,
} from '../aggregation/get-calendar-daily-collection';
import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { OF_THE_VIEW, shareParamsSchema } from './share-params';

export const SHARE_VIEW_CALENDAR_DAILY_COLLECTION = '/share/{shareId}/view/calendar-daily-collection';

export const shareViewCalendarDailyCollectionRoSchema = calendarDailyCollectionRoSchema.omit(OF_THE_VIEW);
export type IShareViewCalendarDailyCollectionRo = z.output<typeof shareViewCalendarDailyCollectionRoSchema>;

export const ShareViewCalendarDailyCollectionRoute = registerRoute({
  method: 'get',
  path: SHARE_VIEW_CALENDAR_DAILY_COLLECTION,
  description: 'Get calendar daily collection for the share view',
  request: { params: shareParamsSchema, query: shareViewCalendarDailyCollectionRoSchema },
  responses: { 200: jsonResponse('Calendar daily collection for the share view', calendarDailyCollectionVoSchema) },
  tags: ['share'],
});

export const getShareViewCalendarDailyCollection = async (
  shareId: string,
  query: IShareViewCalendarDailyCollectionRo,
) =>
  apiClient.get<ICalendarDailyCollectionVo>(urlBuilder(SHARE_VIEW_CALENDAR_DAILY_COLLECTION, { shareId }), {
    params: recordQuery(query, ['filter']),
  });
