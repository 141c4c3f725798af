import { z } from 'zod';

export const optionalText = z.string().optional();

/** Every tool tells first whether it worked. */
export const toolOutput = <Shape extends z.ZodRawShape>(shape: Shape) => z.object({ success: z.boolean(), ...shape });
