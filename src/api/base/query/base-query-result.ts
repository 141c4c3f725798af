import { z } from 'zod';

import { fieldVoSchema } from '@/core/fields/field-record';

import { baseQueryColumnTypeSchema } from './base-query-column-type';

export const baseQueryColumnSchema = z.object({
  name: z.string(),
  column: z.string(),
  type: baseQueryColumnTypeSchema,
  fieldSource: fieldVoSchema.optional().meta({ description: 'The field that the column comes from' }),
});
export type IBaseQueryColumn = z.infer<typeof baseQueryColumnSchema>;

export const baseQuerySchemaVo = z.object({
  rows: z.array(z.record(z.string(), z.unknown())),
  columns: z.array(baseQueryColumnSchema),
});
export type IBaseQueryVo = z.infer<typeof baseQuerySchemaVo>;
