import { z } from 'zod';

import { apiClient } from '../api-client';
import { urlBuilder } from '../url';
import { getAppSummaryVoSchema } from './get-app-summary';

export const GET_APP_SUMMARY_LIST = '/base/{baseId}/app/summary-list';

export const getAppSummaryListRoSchema = z.object({
  skip: z.coerce.number().min(0).optional(),
  take: z.coerce.number().min(1).max(100).optional(),
  order: z.enum(['desc', 'asc']).optional(),
});
export type IGetAppSummaryListRo = z.infer<typeof getAppSummaryListRoSchema>;

export const getAppSummaryListVoSchema = z.object({
  list: z.array(getAppSummaryVoSchema.omit({ metaData: true })),
  total: z.number(),
  skip: z.number(),
  take: z.number(),
});
export type IGetAppSummaryListVo = z.infer<typeof getAppSummaryListVoSchema>;

export const getAppSummaryList = async (baseId: string, params?: IGetAppSummaryListRo) =>
  apiClient.get<IGetAppSummaryListVo>(urlBuilder(GET_APP_SUMMARY_LIST, { baseId }), { params });
