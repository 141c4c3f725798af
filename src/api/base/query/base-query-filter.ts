import { z } from 'zod';

import { baseFilterSetSchema, filterValueSchema, refineExtendedFilterOperatorSchema } from '@/core/filter/filter';
import { operators } from '@/core/filter/operators';
import { limitGroups } from '@/core/utils/limit-groups';

import { baseQueryColumnTypeSchema } from './base-query-column-type';

export const baseQueryFilterItemSchema = z.object({
  column: z.string(),
  type: baseQueryColumnTypeSchema,
  value: filterValueSchema,
  operator: operators,
});
export type IBaseQueryFilterItem = z.infer<typeof baseQueryFilterItemSchema>;

export const baseQueryFilterItemExtendSchema = refineExtendedFilterOperatorSchema(baseQueryFilterItemSchema);

const groupSchema = z
  .object({
    conjunction: baseFilterSetSchema.shape.conjunction,
    get filterSet() {
      return z.array(conditionSchema);
    },
  })
  .meta({ id: 'BaseQueryFilter' });

const conditionSchema = z.union([baseQueryFilterItemExtendSchema, groupSchema]);

/** A group of conditions and of further groups. */
export const baseQueryFilter = groupSchema.extend({
  filterSet: z.array(limitGroups(conditionSchema, ({ filterSet }) => filterSet)),
});
export type IBaseQueryFilter = z.infer<typeof baseQueryFilter>;
