import { z } from 'zod';

import { dataDbRelatedSpacesSchema } from './data-db-related-spaces';
import { dataDbCapabilitiesSchema, dataDbMigrationJobStateSchema } from './data-db-summary';

export const dataDbTargetConnectionSchema = z.object({
  provider: z.literal('postgres'),
  displayHost: z.string().optional(),
  displayDatabase: z.string().optional(),
  internalSchema: z.string().optional(),
  schemaVersion: z.string().nullish(),
  lastValidatedAt: z.string().optional(),
  lastError: z.string().optional(),
  capabilities: dataDbCapabilitiesSchema.optional(),
});
export type IDataDbTargetConnection = z.infer<typeof dataDbTargetConnectionSchema>;

/** A job that copies the tables of a space into another database. */
export const dataDbMigrationJobStatusVoSchema = z.object({
  jobId: z.string(),
  spaceId: z.string(),
  targetMode: z.literal('migrate-space'),
  switchOnCompletion: z.boolean().optional(),
  state: dataDbMigrationJobStateSchema,
  targetInternalSchema: z.string(),
  targetConnection: dataDbTargetConnectionSchema.nullish(),
  relatedSpaces: dataDbRelatedSpacesSchema.optional(),
  inventory: z.any().optional(),
  copyStats: z.any().optional(),
  validationStats: z.any().optional(),
  lastError: z.string().nullish(),
  startedAt: z.string().nullish(),
  completedAt: z.string().nullish(),
  createdTime: z.string(),
  lastModifiedTime: z.string().nullish(),
});
export type IDataDbMigrationJobStatusVo = z.infer<typeof dataDbMigrationJobStatusVoSchema>;
