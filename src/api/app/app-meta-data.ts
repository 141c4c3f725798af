import { z } from 'zod';

import { appDeployProviderSchema } from './app-deploy-provider';
import { appQueryDependencyFieldUsageSchema, appQueryDependencyVoItemSchema } from './query/query-dependency';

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
    queryDependencies: z.array(
      appQueryDependencyVoItemSchema.extend({
        relations: z
          .array(
            z.object({
              alias: z.string(),
              tableId: z.string(),
              fields: z.array(appQueryDependencyFieldUsageSchema),
            }),
          )
          .optional(),
      }),
    ),
  })
  .partial();
export type IAppMetaData = z.infer<typeof metaDataSchema>;

export const appSummaryMetaDataSchema = metaDataSchema.pick({
  publicUrl: true,
  publishedVersion: true,
  previewUrl: true,
});
