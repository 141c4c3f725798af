/*
 * Deletes archived records for good. The ids go in the body of the DELETE request, 1 to 1000 at a
 * time, as when archiving.
 */
import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { archiveRecordIdsRoSchema, type IArchiveRecordIdsRo } from './archive-record-ids';

export const DELETE_ARCHIVE_ITEMS = '/table/{tableId}/archive/items';

export const deleteArchiveItemsRoSchema = archiveRecordIdsRoSchema;

export const DeleteArchiveItemsRoute = registerRoute({
  method: 'delete',
  path: DELETE_ARCHIVE_ITEMS,
  summary: 'Permanently delete archived records',
  description: 'Permanently delete archive snapshots. This cannot be undone.',
  request: { params: tableParamsSchema, body: jsonBody(deleteArchiveItemsRoSchema) },
  responses: { 200: { description: 'Permanently deleted successfully' } },
  tags: ['archive'],
});

/**
 * The body has to be wrapped in `data`, because the second argument of `delete` is the request
 * options. Passed directly, the ids would not be sent as the body.
 */
export const deleteArchiveItems = async (tableId: string, body: IArchiveRecordIdsRo) =>
  apiClient.delete<void>(urlBuilder(DELETE_ARCHIVE_ITEMS, { tableId }), { data: body });
