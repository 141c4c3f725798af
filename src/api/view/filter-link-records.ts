import { z } from 'zod';

/** The linked records that a filter names, by the table that holds them. */
export const filterLinkRecordsVoSchema = z.array(
  z.object({
    tableId: z.string(),
    records: z.array(z.object({ id: z.string(), title: z.string().optional() })),
  }),
);
