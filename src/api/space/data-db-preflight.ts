import { z } from 'zod';

import { dataDbInternalSchemaSchema, dataDbTargetModeSchema } from './data-db-binding';
import { dataDbCapabilitiesSchema } from './data-db-summary';

/** What was found in a database before it is used for a space. */
export const dataDbClassificationSchema = z.enum([
  'empty',
  'orvane-managed-compatible',
  'orvane-managed-incompatible',
  'non-empty-unknown',
]);
export type IDataDbClassification = z.infer<typeof dataDbClassificationSchema>;

export const dataDbPreflightErrorSchema = z.object({
  code: z.string(),
  message: z.string(),
  remediation: z.string().optional().meta({ description: 'What the operator can do about it' }),
});
export type IDataDbPreflightError = z.infer<typeof dataDbPreflightErrorSchema>;

export const dataDbPreflightRoSchema = z.object({
  url: z.string().min(1).meta({ description: 'The connection URL of a PostgreSQL database' }),
  spaceId: z.string().optional(),
  targetMode: dataDbTargetModeSchema.default('initialize-empty'),
  internalSchema: dataDbInternalSchemaSchema,
  confirmLargeMigration: z.boolean().optional(),
  switchOnCompletion: z.boolean().optional(),
});
export type IDataDbPreflightRo = z.input<typeof dataDbPreflightRoSchema>;

/** The call does not reject for a database that can't be used: see `errors`. */
export const dataDbPreflightVoSchema = z.object({
  ok: z.boolean(),
  provider: z.literal('postgres'),
  maskedUrl: z.string().optional(),
  urlFingerprint: z.string().optional(),
  displayHost: z.string().optional(),
  displayDatabase: z.string().optional(),
  internalSchema: z.string().optional(),
  serverVersion: z.string().optional(),
  classification: dataDbClassificationSchema,
  availableDatabases: z.array(z.string()).optional(),
  requiresDatabaseSelection: z.boolean().optional(),
  capabilities: dataDbCapabilitiesSchema,
  errors: z.array(dataDbPreflightErrorSchema),
});
export type IDataDbPreflightVo = z.infer<typeof dataDbPreflightVoSchema>;
