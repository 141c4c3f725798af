import { z } from 'zod';

/** A field that a copy or a move across spaces would convert. */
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
