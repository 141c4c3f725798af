import { z } from 'zod';

/** Moves the item that the path names directly before or after another. */
export const updateOrderRoSchema = z.object({
  anchorId: z.string().meta({ description: 'The item beside which the moved one goes' }),
  position: z.enum(['before', 'after']),
});
export type IUpdateOrderRo = z.infer<typeof updateOrderRoSchema>;
