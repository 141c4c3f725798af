import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

export const getFieldsToolSchema = {
  input: z.object({ tableId: z.string(), fieldId: optionalText, fieldName: optionalText }),
  output: toolOutput({
    count: z.number().optional(),
    fields: z
      .array(
        z.object({
          id: z.string(),
          name: z.string(),
          type: z.string(),
          description: optionalText,
          isComputed: z.boolean().optional(),
          isPrimary: z.boolean().optional(),
        }),
      )
      .optional(),
    error: optionalText,
  }),
};

export const createFieldToolSchema = {
  input: z.object({ tableId: z.string(), name: z.string(), type: z.string(), description: optionalText }),
  output: toolOutput({ fieldId: optionalText, message: optionalText }),
};

export const updateFieldToolSchema = {
  input: z.object({ tableId: z.string(), fieldId: z.string(), name: optionalText, description: optionalText }),
  output: toolOutput({ message: optionalText }),
};

export const deleteFieldToolSchema = {
  input: z.object({ tableId: z.string(), fieldId: z.string() }),
  output: toolOutput({ message: optionalText }),
};
