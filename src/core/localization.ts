import { z } from 'zod';

/** Errors and progress events carry this key, so that the client can show them in the user's language. */
export const localizationSchema = z.object({
  i18nKey: z.string(),
  context: z.record(z.string(), z.unknown()).optional(),
});
export type ILocalization = z.infer<typeof localizationSchema>;
