import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

export const getAppsToolSchema = {
  input: z.object({}),
  output: toolOutput({
    count: z.number().optional(),
    apps: z
      .array(
        z.object({
          id: z.string(),
          name: z.string(),
          description: optionalText,
          isPublished: z.boolean(),
          previewUrl: optionalText,
        }),
      )
      .optional(),
    message: optionalText,
    error: optionalText,
  }),
};

const actionSchema = z.enum(['create', 'update']);

export const generateAppToolSchema = {
  input: z.object({
    action: actionSchema,
    name: optionalText,
    prompt: z.string().meta({ description: 'What to build or to change' }),
    appId: optionalText.meta({ description: 'The app to update' }),
    tableIds: z.array(z.string()).optional().meta({ description: 'The tables that the app works with' }),
    attachmentTokens: z.array(z.string()).optional().meta({ description: 'Attachments as a visual reference' }),
  }),
  output: toolOutput({
    action: actionSchema,
    message: optionalText,
    error: optionalText,
    appId: optionalText,
    appName: optionalText,
    previewUrl: optionalText,
    isPublished: z.boolean().optional(),
  }),
};
