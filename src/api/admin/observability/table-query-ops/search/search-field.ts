import { z } from 'zod';

/** How the value of a field is turned into the text that is searched. */
const tableQueryOpsSearchTextProjectionVoSchema = z.object({
  kind: z.enum([
    'plain',
    'multiline',
    'plain_list',
    'structured_title',
    'structured_title_list',
    'rounded_number',
    'rounded_number_list',
  ]),
  precision: z.number().int().min(0).optional(),
});

export const tableQueryOpsSearchFieldVoSchema = z.object({
  fieldId: z.string(),
  fieldName: z.string(),
  fieldDbName: z.string().optional(),
  fieldType: z.string(),
  valueType: z.string().optional(),
  included: z.boolean(),
  textProjection: tableQueryOpsSearchTextProjectionVoSchema.optional(),
  skippedReason: z.string().optional(),
});
