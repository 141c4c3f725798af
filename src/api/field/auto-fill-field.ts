import { z } from 'zod';

import { apiClient } from '../api-client';
import { recordQuery } from '../query-values';
import { contentQueryBaseSchema } from '../record/record-query';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const AUTO_FILL_FIELD = '/table/{tableId}/field/{fieldId}/auto-fill';

export const autoFillModeSchema = z.enum(['all', 'emptyOnly']).default('all').meta({
  description: 'all: fill the field for every record, filled cells too; emptyOnly: only where its cell is empty',
});

export const autoFillFieldRoSchema = contentQueryBaseSchema
  .pick({ viewId: true, filter: true, orderBy: true, groupBy: true, ignoreViewQuery: true })
  .extend({ mode: autoFillModeSchema });
export type IAutoFillFieldRo = Partial<z.output<typeof autoFillFieldRoSchema>>;

export const autoFillFieldVoSchema = z.object({
  taskId: z.string().nullish().meta({ description: 'The task that carries out the fill' }),
  rowCount: z.number().optional(),
  processedCount: z.number().optional(),
  isLimited: z.boolean().optional(),
});
export type IAutoFillFieldVo = z.infer<typeof autoFillFieldVoSchema>;

export const AutoFillFieldRoute = registerRoute({
  method: 'post',
  path: AUTO_FILL_FIELD,
  summary: 'Auto-fill a field by AI',
  description: 'Automatically generate suggestions for filling a specific field',
  request: { params: fieldParamsSchema, body: jsonBody(autoFillFieldRoSchema) },
  responses: { 200: jsonResponse('Returns the task ID for the auto-fill process', autoFillFieldVoSchema) },
  tags: ['field'],
});

const isSet = (value: unknown) => value !== undefined && value !== null;

/** Cells that have a value are overwritten, unless the mode is "emptyOnly". */
export const autoFillField = async (tableId: string, fieldId: string, body: IAutoFillFieldRo = {}) =>
  apiClient.post<IAutoFillFieldVo>(
    urlBuilder(AUTO_FILL_FIELD, { tableId, fieldId }),
    recordQuery(body, ['filter', 'orderBy'], isSet),
  );
