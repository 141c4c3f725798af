import { z } from 'zod';

import { limitGroups } from '@/core/utils/limit-groups';

import { operators, takesList } from './operators';

const literalSchema = z.union([z.string(), z.number(), z.boolean(), z.null()]);

export const filterValueSchema = z.union([literalSchema, z.array(literalSchema)], {
  error: 'Expected a text, a number, true, false, null or a list of these',
});
export type IFilterValue = z.infer<typeof filterValueSchema>;

/** Makes the schema of a condition refuse a single value where the operator compares with a list. */
export const refineExtendedFilterOperatorSchema = <Schema extends z.ZodType<{ operator: string; value: IFilterValue }>>(
  schema: Schema,
) =>
  schema.refine(({ operator, value }) => !takesList(operator) || Array.isArray(value), {
    path: ['value'],
    error: 'The operator compares with a list of values',
  });

export const filterItemSchema = refineExtendedFilterOperatorSchema(
  z.object({
    isSymbol: z.boolean().optional().meta({ description: 'Whether the operator is written as in the query language.' }),
    fieldId: z.string(),
    operator: operators,
    value: filterValueSchema,
  }),
).meta({ id: 'FilterItem' });
export type IFilterItem = z.infer<typeof filterItemSchema>;

const groupSchema = z
  .object({
    conjunction: z.enum(['and', 'or']),
    get filterSet() {
      return z.array(conditionSchema);
    },
  })
  .meta({ id: 'FilterSet' });
export type IFilterSet = z.infer<typeof groupSchema>;

/**
 * Where no form fits, a union says only that. This message says what is wrong with the kind of condition that was
 * meant.
 */
const conditionSchema = z.union([filterItemSchema, groupSchema], {
  error: (issue) => {
    const [asItem, asSet] = issue.errors;
    const [{ path, message }] = Object(issue.input).filterSet ? asSet : asItem;
    return path.length ? `${path.join('.')}: ${message}` : message;
  },
});

const groupsIn = ({ filterSet }: Partial<IFilterSet>) => filterSet;

export const baseFilterSetSchema = groupSchema.extend({ filterSet: z.array(limitGroups(conditionSchema, groupsIn)) });

/** Null stands for no filter: sent to the server, it removes the stored one. */
export const filterSchema = limitGroups(conditionSchema.nullable(), groupsIn);
export type IFilter = z.infer<typeof filterSchema>;

export const filterRoSchema = z.object({ filter: filterSchema });
export type IFilterRo = z.infer<typeof filterRoSchema>;
