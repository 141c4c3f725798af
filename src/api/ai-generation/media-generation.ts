import { z } from 'zod';

/** This path begins with the id of the base, without "/base" before it. */
export const MEDIA_TASKS = '/{baseId}/ai/media-generations/tasks';

export const MEDIA_GENERATION_RESOURCE = 'media-generation';

export const MEDIA_GENERATION_LIMITS = {
  /** The number of images for one item of a task. */
  inputImages: 4,
  inputImageBytes: 10 * 1024 * 1024,
  totalInputBytes: 20 * 1024 * 1024,
} as const;

/** The codes of failed items that callers can rely on. */
export const MEDIA_TASK_ERROR_CODES = ['MEDIA_SANDBOX_UNAVAILABLE', 'MEDIA_REFERENCE_INVALID'] as const;

export const mediaModelChoiceSchema = z.object({
  key: z.string().min(1),
  name: z.string().min(1),
  note: z.string().optional(),
  imageInput: z.boolean().meta({ description: 'The model accepts reference images' }),
  isByok: z.boolean().optional().meta({ description: "One of the user's own models" }),
});
export type IMediaModelChoice = z.infer<typeof mediaModelChoiceSchema>;
