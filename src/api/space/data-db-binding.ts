import { z } from 'zod';

/** Where the table data of a space live: in the platform's own database or in one of the customer's. */
export const dataDbModeSchema = z.enum(['default', 'byodb']);
export type IDataDbMode = z.infer<typeof dataDbModeSchema>;

/** How a database is taken into use. */
export const dataDbTargetModeSchema = z.enum(['initialize-empty', 'migrate-space', 'adopt-existing']);
export type IDataDbTargetMode = z.infer<typeof dataDbTargetModeSchema>;

export const dataDbBindingStateSchema = z.enum([
  'ready',
  'validating',
  'initializing',
  'migrating',
  'error',
  'disabled',
]);
export type IDataDbBindingState = z.infer<typeof dataDbBindingStateSchema>;

export const dataDbInternalSchemaSchema = z
  .string()
  .regex(/^[a-zA-Z_]\w*$/)
  .optional()
  .meta({ description: "The schema of the database that holds the platform's own objects" });
