import { z } from 'zod';

export const shareParamsSchema = z.object({ shareId: z.string() });

/** A share shows one view as its owner has set it: visitors can neither name another nor put the settings aside. */
export const OF_THE_VIEW = { viewId: true, ignoreViewQuery: true } as const;
