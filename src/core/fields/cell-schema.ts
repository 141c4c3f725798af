import { z } from 'zod';

/**
 * The schemas of cells with one value, kept by the schema of that value: building a schema takes far longer than
 * testing a value with it.
 */
const singleSchemas = new WeakMap<z.ZodType, z.ZodType>();
const listSchemas = new WeakMap<z.ZodType, z.ZodType>();

/** The schema of a cell that is empty or holds one value of this schema, or with `isList` a list of at least one. */
export const getCellSchema = (itemSchema: z.ZodType, isList = false): z.ZodType => {
  const known = isList ? listSchemas : singleSchemas;
  const schema = known.get(itemSchema) ?? (isList ? z.array(itemSchema).nonempty() : itemSchema).nullable();
  known.set(itemSchema, schema);
  return schema;
};
