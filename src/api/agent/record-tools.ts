import { z } from 'zod';

import { optionalText, toolOutput } from './tool-output';

export const getRecordsToolSchema = {
  input: z.object({
    tableId: z.string(),
    viewId: optionalText.meta({ description: 'The view whose filter applies' }),
    take: z.number().min(1).max(50).default(10),
    skip: z.number().optional(),
    projection: z.array(z.string()).max(20).optional().meta({ description: 'The ids of the fields to return' }),
    search: z
      .object({
        value: z.string().meta({ description: 'Keyword for a fuzzy match' }),
        fieldId: optionalText.meta({ description: 'Id or name of a field; all fields are searched without it' }),
      })
      .optional(),
  }),
  output: toolOutput({
    total: z.number().optional(),
    hint: optionalText,
    header: z.array(z.string()).optional(),
    rows: z.array(z.array(z.unknown())).optional(),
    error: optionalText,
  }),
};

const writeInputSchema = z.object({
  tableId: z.string(),
  header: z
    .union([z.string(), z.array(z.string())])
    .meta({ description: 'The names of the fields, separated by tabs; a list in the older form' }),
  typecast: z.boolean().default(true).meta({ description: "Convert the values to the fields' types" }),
  useFieldNames: z.boolean().default(true).meta({ description: 'The header names fields by name, not by id' }),
});

const writtenRecords = {
  recordIds: z.array(z.string()).optional(),
  message: optionalText,
  error: optionalText,
  hint: optionalText,
};

/**
 * The input while it is still streaming in. It is written like a table: behind the header, each further key holds one
 * record, whose values are separated by tabs. New records have the keys `row_0`, `row_1` and so on, changed ones their
 * ids.
 */
const streamedInputSchema = writeInputSchema.catchall(z.union([z.string(), z.array(z.unknown())]));

export const createRecordsToolSchema = {
  input: writeInputSchema,
  fullInput: streamedInputSchema,
  output: toolOutput({ tableId: optionalText, recordsCreated: z.number().optional(), ...writtenRecords }),
};

export const updateRecordsToolSchema = {
  input: writeInputSchema,
  fullInput: streamedInputSchema,
  output: toolOutput({ tableId: optionalText, recordsUpdated: z.number().optional(), ...writtenRecords }),
};

export const deleteRecordsToolSchema = {
  input: z.object({ tableId: z.string(), recordIds: z.array(z.string()) }),
  output: toolOutput({ count: z.number().optional(), message: optionalText }),
};
