import { z } from 'zod';

export const optionalText = z.string().optional();

/** The output of a tool. All of them begin with whether the tool has worked. */
export const toolOutput = <Shape extends z.ZodRawShape>(shape: Shape) => z.object({ success: z.boolean(), ...shape });
