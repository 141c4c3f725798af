import { apiClient } from '../api-client';
import { recordParamsSchema } from '../record/record-params';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createCommentRoSchema, type ICreateCommentRo } from './comment-content';

export const CREATE_COMMENT = '/comment/{tableId}/{recordId}/create';

export const CreateCommentRoute = registerRoute({
  method: 'post',
  path: CREATE_COMMENT,
  description: 'create record comment',
  request: { params: recordParamsSchema, body: jsonBody(createCommentRoSchema) },
  responses: { 201: { description: 'Successfully create comment.' } },
  tags: ['comment'],
});

export const createComment = async (tableId: string, recordId: string, body: ICreateCommentRo) =>
  apiClient.post<void>(urlBuilder(CREATE_COMMENT, { tableId, recordId }), body);
