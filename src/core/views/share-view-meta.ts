import { z } from 'zod';

export const sharePasswordSchema = z.string().min(3);

export const shareViewMetaSubmitSchema = z.object({ requireLogin: z.boolean().optional() });

/** What visitors of a shared view may see and do. */
export const shareViewMetaSchema = z.object({
  allowCopy: z.boolean().optional(),
  includeHiddenField: z.boolean().optional(),
  password: sharePasswordSchema.optional(),
  includeRecords: z.boolean().optional(),
  submit: shareViewMetaSubmitSchema.optional(),
  allowEdit: z.boolean().optional(),
});
export type IShareViewMeta = z.infer<typeof shareViewMetaSchema>;
