import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { archiveRecordIdsRoSchema, type IArchiveRecordIdsRo } from './archive-record-ids';

export const RESTORE_ARCHIVE_RECORDS = '/table/{tableId}/archive/restore';

export const restoreArchiveRecordsRoSchema = archiveRecordIdsRoSchema;

export const restoreArchiveRecordsVoSchema = z.object({ restoredRecordIds: z.array(z.string()) });
export type IRestoreArchiveRecordsVo = z.infer<typeof restoreArchiveRecordsVoSchema>;

export const RestoreArchiveRecordsRoute = registerRoute({
  method: 'post',
  path: RESTORE_ARCHIVE_RECORDS,
  summary: 'Restore archived records',
  description: 'Rebuild archived records back into the table from their archive snapshots.',
  request: { params: tableParamsSchema, body: jsonBody(restoreArchiveRecordsRoSchema) },
  responses: { 201: jsonResponse('Restored successfully', restoreArchiveRecordsVoSchema) },
  tags: ['archive'],
});

export const restoreArchiveRecords = async (tableId: string, body: IArchiveRecordIdsRo) =>
  apiClient.post<IRestoreArchiveRecordsVo>(urlBuilder(RESTORE_ARCHIVE_RECORDS, { tableId }), body);
