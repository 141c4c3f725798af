import { z } from 'zod';

/** Rides on errors and progress events, so that the client can say them in the user's language. */
export const localizationSchema = z.object({
  i18nKey: z.string(),
  context: z.record(z.string(), z.unknown()).optional(),
});
export type ILocalization = z.infer<typeof localizationSchema>;
