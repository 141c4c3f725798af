import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { pasteContent } from './paste-content';
import { cellSchema, rangesRoSchema } from './ranges';

export const PASTE_URL = '/table/{tableId}/selection/paste';

export const pasteRoSchema = rangesRoSchema.extend(pasteContent);
export type IPasteRo = z.output<typeof pasteRoSchema>;

export const pasteVoSchema = z.object({
  ranges: z.tuple([cellSchema, cellSchema]).meta({ description: 'The corners of the block that the paste covered' }),
});
export type IPasteVo = z.infer<typeof pasteVoSchema>;

export const PasteRoute = registerRoute({
  method: 'patch',
  path: PASTE_URL,
  summary: 'Paste content into selected range',
  description: 'Apply paste operation to insert content into the selected table range',
  request: { params: tableParamsSchema, body: jsonBody(pasteRoSchema) },
  responses: { 200: jsonResponse('Paste successfully', pasteVoSchema) },
  tags: ['selection'],
});

export const paste = async (tableId: string, body: IPasteRo) =>
  apiClient.patch<IPasteVo>(urlBuilder(PASTE_URL, { tableId }), body);
