import { z } from 'zod';

/** Moves an item to the place directly before or after another one. The path names the moved item. */
export const updateOrderRoSchema = z.object({
  anchorId: z.string().meta({ description: 'The item beside which the moved one goes' }),
  position: z.enum(['before', 'after']),
});
export type IUpdateOrderRo = z.infer<typeof updateOrderRoSchema>;
