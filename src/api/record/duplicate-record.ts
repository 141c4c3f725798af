import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createRecordsVoSchema, type ICreateRecordsVo } from './create-records';
import { type IRecordInsertOrderRo, recordInsertOrderRoSchema } from './record-insert-order';
import { recordParamsSchema } from './record-params';

export const DUPLICATE_URL = '/table/{tableId}/record/{recordId}/duplicate';

/** If a request has no body, the server reads an empty object. */
export const optionalRecordOrderSchema = z.preprocess(
  (value) => (value === null || (typeof value === 'object' && !Object.keys(value).length) ? undefined : value),
  recordInsertOrderRoSchema.optional(),
);

export const duplicateRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_URL,
  summary: 'Duplicate record',
  description:
    'Duplicate a record, with an optional position in the view. In v2, button click state is cleared on the copy; the source record is unchanged.',
  request: { params: recordParamsSchema, body: jsonBody(recordInsertOrderRoSchema.optional()) },
  responses: { 201: jsonResponse('Successful duplicate', createRecordsVoSchema) },
  tags: ['record'],
});

export const duplicateRecord = async (tableId: string, recordId: string, order?: IRecordInsertOrderRo) =>
  apiClient.post<ICreateRecordsVo>(urlBuilder(DUPLICATE_URL, { tableId, recordId }), order);
