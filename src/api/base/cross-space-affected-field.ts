import { z } from 'zod';

/** A field whose type would change if its base were copied or moved to another space. */
export const crossSpaceAffectedFieldBaseSchema = z.object({
  fieldId: z.string(),
  fieldName: z.string(),
  type: z.string(),
});
export type ICrossSpaceAffectedFieldBase = z.infer<typeof crossSpaceAffectedFieldBaseSchema>;

export const crossSpaceBaseAffectedFieldSchema = crossSpaceAffectedFieldBaseSchema.extend({
  tableId: z.string(),
  tableName: z.string(),
});
export type ICrossSpaceBaseAffectedField = z.infer<typeof crossSpaceBaseAffectedFieldSchema>;
