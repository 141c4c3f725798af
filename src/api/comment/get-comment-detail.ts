import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { commentContentSchema } from './comment-content';
import { commentParamsSchema } from './comment-params';
import { commentReactionDetailSchema } from './reaction/comment-reaction';

export const GET_COMMENT_DETAIL = '/comment/{tableId}/{recordId}/{commentId}';

export const commentSchema = z.object({
  id: z.string(),
  content: commentContentSchema,
  createdBy: z.object({ id: z.string(), name: z.string(), avatar: z.string().optional() }),
  reaction: commentReactionDetailSchema.nullish(),
  createdTime: z.string(),
  lastModifiedTime: z.string().optional(),
  quoteId: z.string().optional(),
  deletedTime: z.string().optional(),
});
export type IComment = z.infer<typeof commentSchema>;

export const GetCommentDetailRoute = registerRoute({
  method: 'get',
  path: GET_COMMENT_DETAIL,
  description: 'Get record comment detail',
  request: { params: commentParamsSchema },
  responses: { 200: jsonResponse("Returns the record's comment detail", z.array(commentSchema)) },
  tags: ['comment'],
});

export const getCommentDetail = async (tableId: string, recordId: string, commentId: string) =>
  apiClient.get<IComment[]>(urlBuilder(GET_COMMENT_DETAIL, { tableId, recordId, commentId }));
