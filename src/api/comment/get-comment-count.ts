import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const GET_COMMENT_COUNT = '/comment/{tableId}/count';

export const MAX_COMMENT_COUNT_RECORDS = 1000;

export const getCommentCountRoSchema = z.strictObject({
  recordIds: z
    .array(z.string().startsWith(IdPrefix.Record).meta({ example: 'recXXXXXXX' }))
    .max(MAX_COMMENT_COUNT_RECORDS),
});
export type IGetCommentCountRo = z.infer<typeof getCommentCountRoSchema>;

export const commentCountVoSchema = z.array(z.object({ recordId: z.string(), count: z.number() }));
export type ICommentCountVo = z.infer<typeof commentCountVoSchema>;

export const GetCommentCountRoute = registerRoute({
  method: 'post',
  path: GET_COMMENT_COUNT,
  description: 'Get comment counts for loaded records',
  request: { params: tableParamsSchema, body: { ...jsonBody(getCommentCountRoSchema), required: true } },
  responses: { 200: jsonResponse('Returns the comment counts for the requested records', commentCountVoSchema) },
  tags: ['comment'],
});

export const getCommentCount = async (tableId: string, body: IGetCommentCountRo) =>
  apiClient.post<ICommentCountVo>(urlBuilder(GET_COMMENT_COUNT, { tableId }), body);
