import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

export const getDocToolSchema = {
  input: z.object({ topic: z.string() }),
  output: toolOutput({ content: optionalText, message: optionalText }),
};

export const loadAttachmentToolSchema = {
  input: z.object({ attachmentId: z.string() }),
  output: toolOutput({ content: optionalText, mimetype: optionalText, message: optionalText }),
};

export const getOrvaneApiToolSchema = {
  input: z.object({
    operation: z.enum(['table', 'field', 'record']),
    action: z.enum(['create', 'update', 'delete', 'get']),
    tableId: optionalText,
    entityIds: z.array(z.string()).optional(),
    requirements: optionalText,
  }),
  output: toolOutput({
    apiDocs: optionalText.meta({ description: "The API's documentation for this operation and action" }),
    message: optionalText,
  }),
};

export const updateBaseToolSchema = {
  input: z.object({ baseId: z.string(), name: optionalText, icon: optionalText }),
  output: toolOutput({ message: optionalText }),
};

export const waitToolSchema = {
  input: z.object({ seconds: z.number().min(0.1).max(10), reason: optionalText }),
  output: toolOutput({ waitedSeconds: z.number(), message: z.string() }),
};

export const activateToolSchema = {
  input: z.object({
    toolNames: z
      .array(z.string())
      .min(1)
      .meta({ description: "Names from the tool catalogue in the agent's instructions" }),
  }),
  output: toolOutput({
    activated: z.array(z.string()),
    invalid: z.array(z.string()).meta({ description: 'Names that no tool has' }),
    message: optionalText,
  }),
};
