import { z } from 'zod';

/**
 * The kinds of addresses of an app: a domain of its owner, a domain of the platform, or the address from the deploy
 * provider.
 */
export const appAccessUrlTypeSchema = z.enum(['custom', 'system', 'provider']);
export type IAppAccessUrlType = z.infer<typeof appAccessUrlTypeSchema>;
