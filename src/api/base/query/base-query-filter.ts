import { z } from 'zod';

import { baseFilterSetSchema, filterValueSchema, refineExtendedFilterOperatorSchema } from '@/core/filter/filter';
import { operators } from '@/core/filter/operators';

import { baseQueryColumnTypeSchema } from './base-query-column-type';

export const baseQueryFilterItemSchema = z.object({
  column: z.string(),
  type: baseQueryColumnTypeSchema,
  value: filterValueSchema,
  operator: operators,
});
export type IBaseQueryFilterItem = z.infer<typeof baseQueryFilterItemSchema>;

export const baseQueryFilterItemExtendSchema = refineExtendedFilterOperatorSchema(baseQueryFilterItemSchema);

/** A group of conditions and of further groups. */
export const baseQueryFilter = z
  .object({
    conjunction: baseFilterSetSchema.shape.conjunction,
    get filterSet() {
      return z.array(z.union([baseQueryFilterItemExtendSchema, baseQueryFilter]));
    },
  })
  .meta({ id: 'BaseQueryFilter' });
export type IBaseQueryFilter = z.infer<typeof baseQueryFilter>;
