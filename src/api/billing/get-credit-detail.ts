import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';
import { creditMonthSchema } from './credit-month';
import { CreditSourceType } from './credit-source-type';

export const GET_CREDIT_DETAIL = '/space/{spaceId}/billing/credit-detail';

export const creditDetailRoSchema = z.object({
  month: creditMonthSchema.optional().meta({ description: 'The current billing cycle when left out' }),
});
export type ICreditDetailRo = z.infer<typeof creditDetailRoSchema>;

/** The credits that were spent on one day, for each purpose. */
export const creditDetailItemVoSchema = z.object({
  date: z.string(),
  [CreditSourceType.AutomationAIAction]: z.number(),
  [CreditSourceType.AIGeneration]: z.number(),
  [CreditSourceType.FieldAIGeneration]: z.number(),
  [CreditSourceType.AIChat]: z.number(),
  [CreditSourceType.AppGeneration]: z.number(),
  [CreditSourceType.Scrape]: z.number(),
  [CreditSourceType.ApiProxy]: z.number(),
  [CreditSourceType.Routine]: z.number(),
  [CreditSourceType.AppIntegration]: z.number(),
});

export const creditDetailVoSchema = z.object({
  month: z.string(),
  cycleStart: z.string(),
  cycleEnd: z.string(),
  data: z.array(creditDetailItemVoSchema),
});
export type ICreditDetailVo = z.infer<typeof creditDetailVoSchema>;

export const GetCreditDetailRoute = registerRoute({
  method: 'get',
  path: GET_CREDIT_DETAIL,
  description: 'Get space credit usage detail for a billing cycle (defaults to the current one)',
  request: { params: spaceParamsSchema, query: creditDetailRoSchema },
  responses: { 200: jsonResponse('Returns space credit usage detail.', creditDetailVoSchema) },
  tags: ['billing', 'credit'],
});

export const getCreditDetail = async (spaceId: string, query?: ICreditDetailRo) =>
  apiClient.get<ICreditDetailVo>(urlBuilder(GET_CREDIT_DETAIL, { spaceId }), { params: query });
