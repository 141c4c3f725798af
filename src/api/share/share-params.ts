import { z } from 'zod';

export const shareParamsSchema = z.object({ shareId: z.string() });

/**
 * A shared link shows one view with the owner's settings. So visitors can't choose another view, or ignore the
 * settings.
 */
export const OF_THE_VIEW = { viewId: true, ignoreViewQuery: true } as const;
