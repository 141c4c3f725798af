import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

export const getTablesMetaToolSchema = {
  input: z.object({ tableId: optionalText, tableName: optionalText }),
  output: toolOutput({
    count: z.number().optional(),
    tables: z
      .array(z.object({ id: z.string(), name: z.string(), icon: optionalText, description: optionalText }))
      .optional(),
    error: optionalText,
  }),
};

export const createTableToolSchema = {
  input: z.object({
    name: z.string(),
    description: optionalText,
    icon: optionalText,
    fields: z.array(z.object({ name: z.string(), type: z.string(), description: optionalText })).optional(),
  }),
  output: toolOutput({ tableId: optionalText, message: optionalText }),
};

export const updateTableToolSchema = {
  input: z.object({ tableId: z.string(), name: optionalText, description: optionalText, icon: optionalText }),
  output: toolOutput({ message: optionalText }),
};

export const deleteTableToolSchema = {
  input: z.object({ tableId: z.string() }),
  output: toolOutput({ message: optionalText }),
};

export const sqlQueryToolSchema = {
  input: z.object({
    sql: z.string(),
    tables: z.array(
      z.object({
        id: z.string(),
        cteName: optionalText.meta({ description: 'The name under which the query finds the table' }),
      }),
    ),
  }),
  output: toolOutput({
    rowCount: z.number().optional(),
    columnCount: z.number().optional(),
    rows: z.array(z.record(z.string(), z.unknown())).optional(),
    columns: z.array(z.string()).optional(),
    error: optionalText,
  }),
};

export const importDataToolSchema = {
  input: z.object({ tableId: z.string(), data: z.unknown().optional() }),
  output: toolOutput({ count: z.number().optional(), message: optionalText }),
};
