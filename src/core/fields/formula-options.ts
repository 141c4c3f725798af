import { z } from 'zod';

import { unionFormattingSchema } from '@/core/formatting/formatting';
import { timeZoneStringSchema } from '@/core/formatting/time-zone';

import { unionShowAsSchema } from './show-as';

export const formulaFieldOptionsSchema = z.object({
  expression: z.string().meta({
    description:
      'The formula including fields referenced by their IDs. For example, LEFT(4, {Birthday}) input will be returned as LEFT(4, {fldXXX}) via API.',
  }),
  timeZone: timeZoneStringSchema.optional(),
  formatting: unionFormattingSchema.optional(),
  showAs: unionShowAsSchema.optional(),
});
export type IFormulaFieldOptions = z.infer<typeof formulaFieldOptionsSchema>;

export const formulaFieldMetaSchema = z.object({
  persistedAsGeneratedColumn: z.boolean().default(false).meta({
    description:
      'Whether this formula field is persisted as a generated column in the database. When true, the field value is computed and stored as a database generated column.',
  }),
  formulaSafetyVersion: z
    .int()
    .min(1)
    .optional()
    .meta({ description: 'Server-owned formula compile safety policy version.' }),
});
export type IFormulaFieldMeta = z.infer<typeof formulaFieldMetaSchema>;
