import { z } from 'zod';

/** How much a base may hold, and how much one request may change. Sizes are in bytes, lengths in characters. */
const limitGroups = <Limit extends z.ZodType>(limit: Limit) => ({
  fieldOptions: z.object({
    maxBytes: limit,
    maxSelectChoices: limit,
    maxSelectChoiceNameLength: limit,
    maxSelectDefaultValues: limit,
  }),
  recordValues: z.object({
    maxCellValueBytes: limit,
    maxRecordFieldsBytes: limit,
    maxRecordsPerMutation: limit,
  }),
  computed: z.object({ maxComputedCellValueBytes: limit, maxFormulaLength: limit }),
  tableSchema: z.object({
    maxTablesPerBase: limit,
    maxFieldsPerTable: limit,
    maxViewsPerTable: limit,
    maxCreateTableFields: limit,
    maxCreateTableViews: limit,
    maxCreateTableRecords: limit,
    maxRowsPerTable: limit,
  }),
  viewConfig: z.object({
    maxFilterItems: limit,
    maxFilterDepth: limit,
    maxSortItems: limit,
    maxGroupItems: limit,
    maxOptionsBytes: limit,
  }),
  displayText: z.object({ maxNameLength: limit, maxDescriptionLength: limit }),
});

/** The limits that a plugin sets. Each of them may be missing. */
export const tableDataSafetyLimitConfigSchema = z.object(limitGroups(z.number().positive().optional())).partial();

const inForce = limitGroups(z.number());

/** The limits in force. */
export const resolvedTableDataSafetyLimitConfigSchema = z.object({
  ...inForce,
  tableSchema: inForce.tableSchema.partial({ maxRowsPerTable: true }),
});
