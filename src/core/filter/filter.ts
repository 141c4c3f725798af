import { z } from 'zod';
import { operators, takesList } from './operators';

const literalSchema = z.union([z.string(), z.number(), z.boolean(), z.null()]);

export const filterValueSchema = z.union([literalSchema, z.array(literalSchema)]);
export type IFilterValue = z.infer<typeof filterValueSchema>;

/** Adds to the schema of a condition that an operator over a list is given one. */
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
);
export type IFilterItem = z.infer<typeof filterItemSchema>;

export const baseFilterSetSchema = z
  .object({
    conjunction: z.enum(['and', 'or']),
    get filterSet() {
      return z.array(z.union([filterItemSchema, baseFilterSetSchema]));
    },
  })
  .meta({ id: 'FilterSet' });
export type IFilterSet = z.infer<typeof baseFilterSetSchema>;

/** Null is no filter: it takes a stored one away. */
export const filterSchema = z.union([filterItemSchema, baseFilterSetSchema]).nullable();
export type IFilter = z.infer<typeof filterSchema>;

export const filterRoSchema = z.object({ filter: filterSchema });
export type IFilterRo = z.infer<typeof filterRoSchema>;
