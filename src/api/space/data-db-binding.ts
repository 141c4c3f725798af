import { z } from 'zod';

/** Whether the tables of a space are in the platform's own database, or in one that the customer has brought. */
export const dataDbModeSchema = z.enum(['default', 'byodb']);
export type IDataDbMode = z.infer<typeof dataDbModeSchema>;

/** How a database is prepared for a space. */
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
