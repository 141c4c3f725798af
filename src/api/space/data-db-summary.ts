import { z } from 'zod';

import { flagQuerySchema } from '../flag-query';
import { dataDbBindingStateSchema, dataDbModeSchema } from './data-db-binding';
import { dataDbRelatedSpacesSchema } from './data-db-related-spaces';

export const dataDbHealthStateSchema = z.enum(['healthy', 'read_only', 'unreachable', 'degraded']);
export type IDataDbHealthState = z.infer<typeof dataDbHealthStateSchema>;

export const dataDbMigrationJobStateSchema = z.enum([
  'pending',
  'waiting_worker',
  'preflight',
  'freezing_writes',
  'copying',
  'validating',
  'switching',
  'succeeded',
  'failed',
  'canceled',
  'rolled_back',
]);
export type IDataDbMigrationJobState = z.infer<typeof dataDbMigrationJobStateSchema>;

/** What the platform's user in the database is allowed to do. */
export const dataDbCapabilitiesSchema = z.object({
  createSchema: z.boolean(),
  createTable: z.boolean(),
  createFunction: z.boolean(),
  createTrigger: z.boolean(),
  createRole: z.boolean(),
  grantPrivileges: z.boolean(),
  inspectActivity: z.boolean(),
});
export type IDataDbCapabilities = z.infer<typeof dataDbCapabilitiesSchema>;

export const dataDbConnectionHealthSchema = z.object({
  state: dataDbHealthStateSchema,
  reason: z.string().nullish(),
  changedAt: z.string().optional(),
  lastCheckAt: z.string().optional(),
});
export type IDataDbConnectionHealth = z.infer<typeof dataDbConnectionHealthSchema>;

export const dataDbMigrationSummarySchema = z.object({
  jobId: z.string(),
  state: dataDbMigrationJobStateSchema,
  targetInternalSchema: z.string(),
  switchOnCompletion: z.boolean().optional(),
  lastError: z.string().nullish(),
});
export type IDataDbMigrationSummary = z.infer<typeof dataDbMigrationSummarySchema>;

/** The connection of a space to its database. The address and the password of the database are not in it. */
export const dataDbConnectionSummaryVoSchema = z.object({
  mode: dataDbModeSchema,
  state: dataDbBindingStateSchema,
  provider: z.literal('postgres').optional(),
  displayHost: z.string().optional(),
  displayDatabase: z.string().optional(),
  internalSchema: z.string().optional(),
  schemaVersion: z.string().nullish(),
  lastValidatedAt: z.string().optional(),
  lastError: z.string().optional(),
  capabilities: dataDbCapabilitiesSchema.optional(),
  health: dataDbConnectionHealthSchema.optional(),
  migration: dataDbMigrationSummarySchema.optional(),
  relatedSpaces: dataDbRelatedSpacesSchema.optional(),
});
export type IDataDbConnectionSummaryVo = z.infer<typeof dataDbConnectionSummaryVoSchema>;

export const spaceDataDbSummaryQuerySchema = z.object({ includeRelatedSpaces: flagQuerySchema });
export type ISpaceDataDbSummaryQuery = z.input<typeof spaceDataDbSummaryQuerySchema>;
