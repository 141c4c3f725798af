import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

const viewKeySchema = z.enum([
  'id',
  'name',
  'description',
  'type',
  'filter',
  'sort',
  'group',
  'columnMeta',
  'options',
  'shareMeta',
  'enableShare',
  'order',
  'isLocked',
  'lastModifiedTime',
  'createdTime',
]);

export const getViewsToolSchema = {
  input: z.object({
    tableId: z.string(),
    viewId: optionalText,
    viewName: optionalText,
    keys: z.array(viewKeySchema).optional().meta({ description: 'The properties to return' }),
  }),
  output: toolOutput({
    count: z.number().optional(),
    views: z
      .array(z.object({ id: z.string(), name: z.string(), type: z.string(), description: optionalText }))
      .optional(),
    error: optionalText,
  }),
};

/** Another name for the same tool. */
export const getTableViewsToolSchema = getViewsToolSchema;

export const createViewToolSchema = {
  input: z.object({ tableId: z.string(), name: z.string(), type: optionalText, description: optionalText }),
  output: toolOutput({ viewId: optionalText, message: optionalText }),
};

export const updateViewToolSchema = {
  input: z.object({ tableId: z.string(), viewId: z.string(), name: optionalText, description: optionalText }),
  output: toolOutput({ message: optionalText }),
};

export const deleteViewToolSchema = {
  input: z.object({ tableId: z.string(), viewId: z.string() }),
  output: toolOutput({ message: optionalText }),
};
