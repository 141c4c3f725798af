import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';

export const GET_CREDIT_SUMMARY = '/space/{spaceId}/billing/credit-summary';

export const creditSummaryVoSchema = z.object({ amount: z.number(), usedAmount: z.number(), leftAmount: z.number() });
export type ICreditSummaryVo = z.infer<typeof creditSummaryVoSchema>;

export const GetCreditSummaryRoute = registerRoute({
  method: 'get',
  path: GET_CREDIT_SUMMARY,
  description: 'Get space credit summary',
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('Returns space credit summary.', creditSummaryVoSchema) },
  tags: ['billing', 'credit'],
});

export const getCreditSummary = async (spaceId: string) =>
  apiClient.get<ICreditSummaryVo>(urlBuilder(GET_CREDIT_SUMMARY, { spaceId }));
