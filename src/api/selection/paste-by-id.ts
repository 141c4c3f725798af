import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { pasteContent } from './paste-content';
import { selectionIdMutationBaseRoSchema } from './selection-ids';

export const PASTE_BY_ID_URL = '/table/{tableId}/selection/paste-by-id';

export const pasteByIdRoSchema = selectionIdMutationBaseRoSchema.extend(pasteContent);
export type IPasteByIdRo = z.output<typeof pasteByIdRoSchema>;

const recordIds = z.array(z.string().startsWith(IdPrefix.Record));
const fieldId = z.string().startsWith(IdPrefix.Field);
const fieldIds = z.array(fieldId);

export const pasteByIdVoSchema = z.object({
  selection: z.object({ recordIds, fieldIds }).meta({ description: 'What the paste covered' }),
  pastedRecordIds: recordIds.optional(),
  pastedFieldIds: fieldIds.optional(),
  createdRecordIds: recordIds.optional(),
  createdFieldIds: fieldIds.optional(),
  createdChoiceIdsByFieldId: z
    .record(fieldId, z.array(z.string()))
    .optional()
    .meta({ description: 'The choices that the paste added, by field' }),
  createdForeignRecordIds: recordIds.optional().meta({
    description: 'The records that the paste created in linked tables',
  }),
  skippedAttachments: z.array(z.unknown()).optional(),
});
export type IPasteByIdVo = z.infer<typeof pasteByIdVoSchema>;

export const PasteByIdRoute = registerRoute({
  method: 'patch',
  path: PASTE_BY_ID_URL,
  summary: 'Paste content by selected record and field ids',
  description: 'Apply paste content using record and field identifiers instead of row ranges.',
  request: { params: tableParamsSchema, body: jsonBody(pasteByIdRoSchema) },
  responses: { 200: jsonResponse('Paste successfully', pasteByIdVoSchema) },
  tags: ['selection'],
});

export const pasteById = async (tableId: string, body: IPasteByIdRo) =>
  apiClient.patch<IPasteByIdVo>(urlBuilder(PASTE_BY_ID_URL, { tableId }), body);
