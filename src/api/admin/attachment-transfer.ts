import { z } from 'zod';

/** How attachments are sent to a model: as an address, or with their content. */
export const AttachmentTransferModeValues = ['url', 'base64'] as const;
export const attachmentTransferModeSchema = z.enum(AttachmentTransferModeValues);

export const attachmentModeTestResultSchema = z.object({ success: z.boolean(), errorMessage: z.string().optional() });

export const attachmentTestSchema = z.object({
  urlMode: attachmentModeTestResultSchema.optional(),
  base64Mode: attachmentModeTestResultSchema.optional(),
  testedAt: z.string().optional(),
  testedOrigin: z.string().optional(),
  recommendedMode: attachmentTransferModeSchema.optional(),
});
