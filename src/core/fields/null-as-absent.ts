import type { z } from 'zod';

/** An optional property for which the server also sends null. */
export const nullAsAbsent = <Schema extends z.ZodType>(schema: Schema) =>
  schema
    .nullable()
    .transform((value) => value ?? undefined)
    .optional();
