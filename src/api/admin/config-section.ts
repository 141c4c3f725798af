import { z } from 'zod';

/** A part of a configuration that is changed on its own. */
export const configSection = <Name extends string, Patch extends z.ZodRawShape>(name: Name, patch: Patch) =>
  z.object({ section: z.literal(name), patch: z.object(patch) });
