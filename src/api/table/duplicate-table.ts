import { z } from 'zod';

export const duplicateTableRoSchema = z.object({ name: z.string(), includeRecords: z.boolean() });
