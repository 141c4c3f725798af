import type { IProgressOptions } from '../progress-stream';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { PASTE_BY_ID_STREAM_URL } from './by-id-stream-paths';
import { type IPasteByIdRo, type IPasteByIdVo, pasteByIdRoSchema } from './paste-by-id';
import type { IPasteSelectionStreamDoneEvent, IPasteSelectionStreamEvent } from './paste-selection-stream';
import { finishSelection } from './selection-stream';

export const PasteByIdStreamRoute = registerRoute({
  method: 'patch',
  path: PASTE_BY_ID_STREAM_URL,
  summary: 'Paste selected records and fields by id with SSE progress',
  description: 'Paste selected cells by id and stream realtime progress.',
  request: { params: tableParamsSchema, body: jsonBody(pasteByIdRoSchema) },
  responses: { 200: { description: 'SSE stream with paste progress events and final result' } },
  tags: ['selection'],
});

const unlessEmpty = (ids?: string[]) => (ids?.length ? ids : undefined);

/** Puts the result into the same form as that of `paste`, which has no progress. */
function toPasteResult({ selection, ...pasted }: IPasteSelectionStreamDoneEvent['data']): IPasteByIdVo | null {
  if (!selection) return null;
  return {
    selection,
    pastedRecordIds: unlessEmpty(pasted.pastedRecordIds),
    pastedFieldIds: unlessEmpty(pasted.pastedFieldIds),
    createdRecordIds: unlessEmpty(pasted.createdRecordIds),
    createdFieldIds: unlessEmpty(pasted.createdFieldIds),
    createdChoiceIdsByFieldId: pasted.createdChoiceIdsByFieldId,
    createdForeignRecordIds: unlessEmpty(pasted.createdForeignRecordIds),
    skippedAttachments: pasted.skippedAttachments,
  };
}

export async function pasteByIdSelectionStream(
  tableId: string,
  body: IPasteByIdRo,
  options?: IProgressOptions<IPasteSelectionStreamEvent>,
) {
  const path = urlBuilder(PASTE_BY_ID_STREAM_URL, { tableId });
  const result = await finishSelection<IPasteSelectionStreamEvent>(
    { name: 'Paste selection by id stream', method: 'PATCH', path, body },
    options,
  );
  return { data: toPasteResult(result.done.data), ...result };
}
