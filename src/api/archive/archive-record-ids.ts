import { z } from 'zod';

import { IdPrefix } from '@/core/id';

/** The most records in one request. The call with a stream has no such limit. */
export const MAX_ARCHIVE_RECORDS_PER_REQUEST = 1000;

export const archiveRecordIdSchema = z.string().startsWith(IdPrefix.Record).meta({ example: 'recXXXXXXX' });

export const archiveRecordIdsRoSchema = z.object({
  recordIds: z.array(archiveRecordIdSchema).min(1).max(MAX_ARCHIVE_RECORDS_PER_REQUEST),
});
export type IArchiveRecordIdsRo = z.infer<typeof archiveRecordIdsRoSchema>;
