import { z } from 'zod';

import { apiClient } from '../api-client';
import { recordParamsSchema } from '../record/record-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_COMMENT_ATTACHMENT_URL = '/comment/{tableId}/{recordId}/attachment/{path}';

export const GetCommentAttachmentUrlRoute = registerRoute({
  method: 'get',
  path: GET_COMMENT_ATTACHMENT_URL,
  description: 'Get record comment attachment url',
  request: { params: recordParamsSchema.extend({ path: z.string() }) },
  responses: { 200: jsonResponse("Returns the record's comment attachment url", z.string()) },
  tags: ['comment'],
});

export const getCommentAttachmentUrl = async (tableId: string, recordId: string, path: string) =>
  apiClient.get<string>(urlBuilder(GET_COMMENT_ATTACHMENT_URL, { tableId, recordId, path }));
