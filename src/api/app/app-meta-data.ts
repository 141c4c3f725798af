import { z } from 'zod';

import { appDeployProviderSchema } from './app-deploy-provider';

const queryFieldSchema = z.object({ fieldId: z.string(), usages: z.array(z.string()) });

/** What one named query of an app reads. */
const queryDependencySchema = z.object({
  queryId: z.string(),
  mode: z.enum(['structured', 'auto', 'sql-query']),
  result: z.enum(['many', 'one']),
  tableId: z.string().nullable(),
  complete: z.boolean(),
  fields: z.array(queryFieldSchema),
  relations: z
    .array(z.object({ alias: z.string(), tableId: z.string(), fields: z.array(queryFieldSchema) }))
    .optional(),
});

/** How an app is deployed, and what its code refers to. */
export const metaDataSchema = z
  .object({
    publicUrl: z.string(),
    previewUrl: z.string(),
    publishedVersion: z.number(),
    publishedConfigHash: z.string(),
    projectToken: z.string(),
    commitSha: z.string(),
    deploymentId: z.string(),
    deploymentProvider: appDeployProviderSchema,
    deploymentStatus: z.enum(['deploying', 'success', 'failed']),
    deploymentError: z.string(),
    sandboxId: z.string(),
    vercelProjectId: z.string(),
    showBadge: z.boolean(),
    referencedTableIds: z.array(z.string()),
    referencedBaseIds: z.array(z.string()),
    referencedBaseIdCounts: z.record(z.string(), z.number()),
    referencedScanComplete: z.boolean(),
    referencedTableScanRef: z.string(),
    queryDependencyRef: z.string(),
    queryDependencyAnalyzerVersion: z.number(),
    queryDependencies: z.array(queryDependencySchema),
  })
  .partial();
export type IAppMetaData = z.infer<typeof metaDataSchema>;

export const appSummaryMetaDataSchema = metaDataSchema.pick({
  publicUrl: true,
  publishedVersion: true,
  previewUrl: true,
});
