import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';
import { creditMonthSchema } from './credit-month';
import { CreditSourceType } from './credit-source-type';

export const GET_CREDIT_HISTORY_LIST = '/space/{spaceId}/billing/credit-history';

export enum CreditTransactionType {
  Expense = 'expense',
  Refund = 'refund',
}

export const creditHistoryListRoSchema = z.object({
  month: creditMonthSchema.optional(),
  cursor: z.string().optional().meta({ description: 'The `nextCursor` of the page before' }),
  take: z.coerce.number<number>().int().min(1).max(100).default(50),
  sourceType: z.enum(CreditSourceType).optional(),
  orderBy: z.enum(['createdTime', 'amount']).optional(),
  order: z.enum(['asc', 'desc']).optional(),
});
export type ICreditHistoryListRo = z.input<typeof creditHistoryListRoSchema>;

export const creditHistoryItemVoSchema = z.object({
  id: z.string(),
  sourceType: z.enum(CreditSourceType),
  transactionType: z.enum(CreditTransactionType),
  refundReason: z.string().nullable(),
  amount: z.number(),
  createdTime: z.string(),
  displayName: z.string().nullable(),
  mediaType: z.enum(['image', 'video']).optional(),
  modelKey: z.string().nullable(),
  modelId: z.string().nullable(),
  isByok: z.boolean().nullable().meta({ description: "The space's own key was used" }),
  user: z.object({ id: z.string(), name: z.string(), avatar: z.string().nullable() }).nullable(),
});

export const creditHistoryListVoSchema = z.object({
  data: z.array(creditHistoryItemVoSchema),
  nextCursor: z.string().nullable().meta({ description: 'Null on the last page' }),
});
export type ICreditHistoryListVo = z.infer<typeof creditHistoryListVoSchema>;

export const GetCreditHistoryListRoute = registerRoute({
  method: 'get',
  path: GET_CREDIT_HISTORY_LIST,
  description: 'Get space credit history list with cursor pagination',
  request: { params: spaceParamsSchema, query: creditHistoryListRoSchema },
  responses: {
    200: jsonResponse('Returns credit history records with cursor pagination.', creditHistoryListVoSchema),
  },
  tags: ['billing', 'credit'],
});

/**
 * For the next page, send `nextCursor` as `cursor`. Stop when it is null: sent back, null would bring the first page
 * again.
 */
export const getCreditHistoryList = async (spaceId: string, query?: ICreditHistoryListRo) =>
  apiClient.get<ICreditHistoryListVo>(urlBuilder(GET_CREDIT_HISTORY_LIST, { spaceId }), { params: query });
