import { z } from 'zod';

/** The owner's own domain, one of the platform's, or the address that the deploy provider gave. */
export const appAccessUrlTypeSchema = z.enum(['custom', 'system', 'provider']);
export type IAppAccessUrlType = z.infer<typeof appAccessUrlTypeSchema>;
