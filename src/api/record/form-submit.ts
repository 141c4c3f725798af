import { z } from 'zod';

import { type IRecord, recordSchema } from '@/core/tables/record';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const FORM_SUBMIT = '/table/{tableId}/record/form-submit';

export const formSubmitRoSchema = z.object({
  viewId: z.string().meta({ description: 'Form view ID' }),
  fields: recordSchema.shape.fields,
  typecast: z.boolean().optional(),
});
export type IFormSubmitRo = z.infer<typeof formSubmitRoSchema>;

export const FormSubmitRoute = registerRoute({
  method: 'post',
  path: FORM_SUBMIT,
  summary: 'Submit form',
  description:
    'Submit a record through a form view. This sets off the automations of the "When form submitted" trigger.',
  request: { params: tableParamsSchema, body: jsonBody(formSubmitRoSchema) },
  responses: { 201: jsonResponse('Returns the created record.', recordSchema) },
  tags: ['record'],
});

export const formSubmit = async (tableId: string, body: IFormSubmitRo) =>
  apiClient.post<IRecord>(urlBuilder(FORM_SUBMIT, { tableId }), body);
