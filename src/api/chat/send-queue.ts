import { z } from 'zod';

/** The greatest number of messages that can wait while a reply is being written. */
export const MAX_SEND_QUEUE_SIZE = 30;

/** A user's message has this in its metadata as long as it waits in the queue. */
export const chatMessageDeliverySchema = z.object({
  state: z.literal('queued'),
  queuedAt: z.string(),
});
export type IChatMessageDelivery = z.infer<typeof chatMessageDeliverySchema>;
