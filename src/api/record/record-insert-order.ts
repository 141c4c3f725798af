import { z } from 'zod';

export const recordInsertOrderRoSchema = z
  .object({
    viewId: z.string().meta({
      description: 'The one view in which the position is given. The server creates its order index automatically.',
    }),
    anchorId: z.string().meta({ description: 'The record to place this one next to' }),
    position: z.enum(['before', 'after']),
  })
  .meta({ description: 'Where this record to insert to (Optional)' });
export type IRecordInsertOrderRo = z.infer<typeof recordInsertOrderRoSchema>;
