import { z } from 'zod';

/** Below the base's id itself: there is no "/base" before it. */
export const MEDIA_TASKS = '/{baseId}/ai/media-generations/tasks';

export const MEDIA_GENERATION_RESOURCE = 'media-generation';

export const MEDIA_GENERATION_LIMITS = {
  /** Of one item. */
  inputImages: 4,
  inputImageBytes: 10 * 1024 * 1024,
  totalInputBytes: 20 * 1024 * 1024,
} as const;

/** The codes of a failed item that callers can count on. */
export const MEDIA_TASK_ERROR_CODES = ['MEDIA_SANDBOX_UNAVAILABLE', 'MEDIA_REFERENCE_INVALID'] as const;

export const mediaModelChoiceSchema = z.object({
  key: z.string().min(1),
  name: z.string().min(1),
  note: z.string().optional(),
  imageInput: z.boolean().meta({ description: 'The model accepts reference images' }),
  isByok: z.boolean().optional().meta({ description: "One of the user's own models" }),
});
export type IMediaModelChoice = z.infer<typeof mediaModelChoiceSchema>;
