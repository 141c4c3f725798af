import type { z } from 'zod';

import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { PASTE_BY_ID_STREAM_URL } from './by-id-stream-paths';
import { finishPasting } from './finish-pasting';
import { pasteContent } from './paste-content';
import type { IPasteSelectionStreamEvent } from './paste-selection-stream';
import { selectionIdsRoSchema } from './selection-ids';

export const pasteByIdStreamRoSchema = selectionIdsRoSchema.extend(pasteContent);
export type IPasteByIdStreamRo = z.output<typeof pasteByIdStreamRoSchema>;

registerRoute({
  method: 'patch',
  path: PASTE_BY_ID_STREAM_URL,
  summary: 'Paste content by record and field ids with SSE progress',
  request: { params: tableParamsSchema, body: jsonBody(pasteByIdStreamRoSchema) },
  responses: { 200: { description: 'SSE stream with paste progress events and final result' } },
  tags: ['selection'],
});

export const pasteSelectionByIdStream = async (
  tableId: string,
  body: IPasteByIdStreamRo,
  options?: IProgressOptions<IPasteSelectionStreamEvent>,
) =>
  finishPasting(
    {
      name: 'Paste selection by id stream',
      method: 'PATCH',
      path: urlBuilder(PASTE_BY_ID_STREAM_URL, { tableId }),
      body,
    },
    options,
  );
