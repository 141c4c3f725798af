import { z } from 'zod';

export const TaskTypeValues = ['text', 'image'] as const;
export const taskTypeSchema = z.enum(TaskTypeValues);

export const concurrencyKeyEntrySchema = z.object({
  apiKey: z.string(),
  status: z.enum(['verified', 'untested', 'error']).default('untested'),
});

/** How many requests one API key may serve at a time. */
export const concurrencyPerKeySchema = z.number().min(1).max(100);

/** A group of API keys to which some kinds of task are assigned. */
export const concurrencyGroupSchema = z.object({
  id: z.string(),
  name: z.string(),
  taskTypes: z.array(taskTypeSchema).default([]),
  keys: z.array(concurrencyKeyEntrySchema).default([]),
  perKey: concurrencyPerKeySchema.default(5),
});
