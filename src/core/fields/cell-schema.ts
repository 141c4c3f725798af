import { z } from 'zod';

/** By the schema of their items: to build one takes far longer than to test a value with it. */
const singleSchemas = new WeakMap<z.ZodType, z.ZodType>();
const listSchemas = new WeakMap<z.ZodType, z.ZodType>();

/** A cell that holds one such value, or as a list at least one, or nothing. */
export const getCellSchema = (itemSchema: z.ZodType, isList = false): z.ZodType => {
  const known = isList ? listSchemas : singleSchemas;
  const schema = known.get(itemSchema) ?? (isList ? z.array(itemSchema).nonempty() : itemSchema).nullable();
  known.set(itemSchema, schema);
  return schema;
};
