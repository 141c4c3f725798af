import { z } from 'zod';

import { apiClient } from '../../api-client';
import { recordParamsSchema } from '../../record/record-params';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_COMMENT_SUBSCRIBE = '/comment/{tableId}/{recordId}/subscribe';

export const commentSubscribeVoSchema = z.object({
  tableId: z.string(),
  recordId: z.string(),
  createdBy: z.string().meta({ description: 'The id of the user who subscribed' }),
});
export type ICommentSubscribeVo = z.infer<typeof commentSubscribeVoSchema>;

export const GetCommentSubscribeRoute = registerRoute({
  method: 'get',
  path: GET_COMMENT_SUBSCRIBE,
  description: 'get record comment subscribe detail',
  request: { params: recordParamsSchema },
  responses: {
    200: jsonResponse('Successfully get record comment subscribe detail.', commentSubscribeVoSchema.nullable()),
  },
  tags: ['comment'],
});

export const getCommentSubscribe = async (tableId: string, recordId: string) =>
  apiClient.get<ICommentSubscribeVo | null>(urlBuilder(GET_COMMENT_SUBSCRIBE, { tableId, recordId }));
