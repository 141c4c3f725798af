import { z } from 'zod';

import { fieldVoSchema, type IFieldVo } from '@/core/fields/field-record';
import { createFieldRoSchema, type ICreateFieldRo } from '@/core/fields/field-requests';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const CREATE_FIELD = '/table/{tableId}/field';

/** A table gets its primary field when it is created, and never a second one. */
export const createFieldRequestSchema = z.preprocess((body, { addIssue }) => {
  if ((body as { isPrimary?: unknown } | null)?.isPrimary === true) {
    addIssue({
      code: 'custom',
      path: ['isPrimary'],
      message: 'Cannot create another primary field in an existing table.',
    });
  }
  return body;
}, createFieldRoSchema);

export const CreateFieldRoute = registerRoute({
  method: 'post',
  path: CREATE_FIELD,
  summary: 'Create field',
  description:
    'Create a new field in the specified table. Setting isPrimary to true is rejected; primary fields are established when creating the table.',
  request: { params: tableParamsSchema, body: jsonBody(createFieldRequestSchema) },
  responses: { 201: jsonResponse('Returns data about a field.', fieldVoSchema) },
  tags: ['field'],
});

export const createField = async (tableId: string, body: ICreateFieldRo) =>
  apiClient.post<IFieldVo>(urlBuilder(CREATE_FIELD, { tableId }), body);
