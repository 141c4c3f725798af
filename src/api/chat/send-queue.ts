import { z } from 'zod';

/** How many messages may wait while a reply is written. */
export const MAX_SEND_QUEUE_SIZE = 30;

/** Stands in the metadata of a user message for as long as it waits. */
export const chatMessageDeliverySchema = z.object({
  state: z.literal('queued'),
  queuedAt: z.string(),
});
export type IChatMessageDelivery = z.infer<typeof chatMessageDeliverySchema>;
