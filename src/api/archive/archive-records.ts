/*
 * Archives records in one request and returns the ids of those archived. The body takes 1 to 1000
 * ids; 1001 fail the schema, so a longer list has to be split or sent to the streaming call.
 */
import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { archiveRecordIdsRoSchema, type IArchiveRecordIdsRo } from './archive-record-ids';

export const ARCHIVE_RECORDS = '/table/{tableId}/record/archive';

/**
 * The same schema object as for deleting archived records, so a change to the limit affects both
 * requests.
 */
export const archiveRecordsRoSchema = archiveRecordIdsRoSchema;

export const archiveRecordsVoSchema = z.object({ archivedRecordIds: z.array(z.string()) });
export type IArchiveRecordsVo = z.infer<typeof archiveRecordsVoSchema>;

/**
 * Success is declared as 201 here, while the streaming and delete routes declare 200.
 */
export const ArchiveRecordsRoute = registerRoute({
  method: 'post',
  path: ARCHIVE_RECORDS,
  summary: 'Archive records',
  description:
    'Move records out of the table into the archive. Archived records are read-only and can be restored from the archive.',
  request: { params: tableParamsSchema, body: jsonBody(archiveRecordsRoSchema) },
  responses: { 201: jsonResponse('Archived successfully', archiveRecordsVoSchema) },
  tags: ['archive'],
});

export const archiveRecords = async (tableId: string, body: IArchiveRecordIdsRo) =>
  apiClient.post<IArchiveRecordsVo>(urlBuilder(ARCHIVE_RECORDS, { tableId }), body);
