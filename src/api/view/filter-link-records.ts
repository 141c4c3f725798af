import { z } from 'zod';

/** The linked records that are named in a filter, by their tables. */
export const filterLinkRecordsVoSchema = z.array(
  z.object({
    tableId: z.string(),
    records: z.array(z.object({ id: z.string(), title: z.string().optional() })),
  }),
);
