import { z } from 'zod';

/** The schema of a change to one section of a configuration. The other sections stay as they are. */
export const configSection = <Name extends string, Patch extends z.ZodRawShape>(name: Name, patch: Patch) =>
  z.object({ section: z.literal(name), patch: z.object(patch) });
