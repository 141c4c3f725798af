import { z } from 'zod';

export const recordParamsSchema = z.object({ tableId: z.string(), recordId: z.string() });

export const cellParamsSchema = recordParamsSchema.extend({ fieldId: z.string() });

export const attachmentCellParamsSchema = recordParamsSchema.extend({
  fieldId: z.string().meta({ description: 'ID of an attachment field' }),
});
