import { z } from 'zod';

import { filterSchema } from '@/core/filter/filter';
import { unionFormattingSchema } from '@/core/formatting/formatting';
import { timeZoneStringSchema } from '@/core/formatting/time-zone';
import { orderSchema } from '@/core/sort/sort';

import { CONDITIONAL_QUERY_MAX_LIMIT } from './conditional-query-limit';
import { ROLLUP_FUNCTIONS } from './rollup-functions';
import { unionShowAsSchema } from './show-as';

export const rollupFieldOptionsSchema = z.object({
  expression: z.enum(ROLLUP_FUNCTIONS),
  timeZone: timeZoneStringSchema.optional(),
  formatting: unionFormattingSchema.optional(),
  showAs: unionShowAsSchema.optional(),
});
export type IRollupFieldOptions = z.infer<typeof rollupFieldOptionsSchema>;

export const conditionalRollupFieldOptionsSchema = rollupFieldOptionsSchema.extend({
  baseId: z.string().optional(),
  foreignTableId: z.string().optional(),
  lookupFieldId: z.string().optional(),
  filter: filterSchema.optional(),
  sort: z.object({ fieldId: z.string(), order: orderSchema }).optional(),
  limit: z.int().min(1).max(CONDITIONAL_QUERY_MAX_LIMIT).optional(),
});
export type IConditionalRollupFieldOptions = z.infer<typeof conditionalRollupFieldOptionsSchema>;
