/*
 * Describes what one named query depends on, as listed by the dependency lookup. Each field comes
 * with its usages, and `tableId` has to be present even when there is no table: it is then null.
 */
import { z } from 'zod';

export const appQueryDependencyFieldUsageSchema = z.object({ fieldId: z.string(), usages: z.array(z.string()) });
export type IAppQueryDependencyFieldUsage = z.infer<typeof appQueryDependencyFieldUsageSchema>;

/** The tables and fields that one named query of an app reads. */
export const appQueryDependencyVoItemSchema = z.object({
  queryId: z.string(),
  mode: z.enum(['structured', 'auto', 'sql-query']),
  result: z.enum(['many', 'one']),
  tableId: z.string().nullable(),
  complete: z.boolean(),
  fields: z.array(appQueryDependencyFieldUsageSchema),
});
export type IAppQueryDependencyVoItem = z.infer<typeof appQueryDependencyVoItemSchema>;
