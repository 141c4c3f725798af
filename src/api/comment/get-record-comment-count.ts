import { z } from 'zod';

import { apiClient } from '../api-client';
import { recordParamsSchema } from '../record/record-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_RECORD_COMMENT_COUNT = '/comment/{tableId}/{recordId}/count';

export const recordCommentCountVoSchema = z.object({ count: z.number() });
export type IRecordCommentCountVo = z.infer<typeof recordCommentCountVoSchema>;

export const GetRecordCommentCountRoute = registerRoute({
  method: 'get',
  path: GET_RECORD_COMMENT_COUNT,
  description: 'Get record comment count',
  request: { params: recordParamsSchema },
  responses: { 200: jsonResponse('Returns the comment count by query', recordCommentCountVoSchema) },
  tags: ['comment'],
});

export const getRecordCommentCount = async (tableId: string, recordId: string) =>
  apiClient.get<IRecordCommentCountVo>(urlBuilder(GET_RECORD_COMMENT_COUNT, { tableId, recordId }));
