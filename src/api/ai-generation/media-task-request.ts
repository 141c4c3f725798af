import { z } from 'zod';

import { IMAGE_ASPECT_RATIOS, ImageQuality } from '@/core/fields/ai-image';
import { IdPrefix } from '@/core/id';

import { MEDIA_GENERATION_LIMITS } from './media-generation';

const shortText = z.string().min(1).max(200);
const sandboxPath = z.string().min(1).max(2000);

/** An image to start from: a stored file, or one in the agent's sandbox. */
export const mediaTaskImageReferenceSchema = z.union([
  z.strictObject({ token: shortText }),
  z.strictObject({ sandboxPath }),
]);
export type IMediaTaskImageReference = z.infer<typeof mediaTaskImageReferenceSchema>;

export const mediaTaskItemInputSchema = z.strictObject({
  description: z.string().trim().min(1).max(300),
  prompt: z.string().trim().min(1).max(4000),
  inputImages: z.array(mediaTaskImageReferenceSchema).max(MEDIA_GENERATION_LIMITS.inputImages).optional(),
  aspectRatio: z.enum(IMAGE_ASPECT_RATIOS).optional(),
  quality: z.enum(ImageQuality).optional(),
  modelKey: shortText.optional(),
});
export type IMediaTaskItemInput = z.infer<typeof mediaTaskItemInputSchema>;

/** Where the finished images are stored. */
export const mediaTaskDestinationSchema = z.discriminatedUnion('type', [
  z.strictObject({ type: z.literal('chat-file') }),
  z.strictObject({ type: z.literal('sandbox'), directory: sandboxPath }),
]);
export type IMediaTaskDestination = z.infer<typeof mediaTaskDestinationSchema>;

/** The turn of a chat in which the images were asked for. */
export const mediaTaskContextSchema = z.strictObject({
  chatId: z.string().startsWith(IdPrefix.Chat),
  messageId: z.string().startsWith(IdPrefix.ChatMessage),
  toolCallId: shortText,
});
export type IMediaTaskContext = z.infer<typeof mediaTaskContextSchema>;

export const mediaTaskCreateRoSchema = z
  .strictObject({
    requestId: shortText.meta({ description: "The caller's own id of this request" }),
    items: z.array(mediaTaskItemInputSchema).min(1),
    destination: mediaTaskDestinationSchema.default({ type: 'chat-file' }),
    context: mediaTaskContextSchema.optional(),
  })
  .refine(({ context, destination }) => !context || destination.type === 'sandbox', {
    path: ['context'],
    message: 'context requires a sandbox destination',
  });
export type IMediaTaskCreateRo = z.input<typeof mediaTaskCreateRoSchema>;
