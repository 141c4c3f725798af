/*
 * Defines the data shapes that the calls for query repairs share. A repair ties one schema change
 * to one app version and holds a plan for each query. It comes in two forms: a short one for
 * lists, and a detail that extends it with the change, the plans and the diff. The change and the
 * actions are strict objects, which reject unknown keys; the plain objects around them drop such
 * keys when parsed.
 */
import { z } from 'zod';

import { projectParamsSchema } from '../app-params';

/**
 * Both the records and the status filter of the list use this set, so a new status has to be added
 * here before either accepts it.
 */
export const appQueryRepairStatusSchema = z.enum(['planned', 'blocked', 'applied', 'dismissed', 'failed']);
export type IAppQueryRepairStatus = z.infer<typeof appQueryRepairStatusSchema>;

/** Whether a broken query can be repaired automatically. */
export const appQueryRepairClassificationSchema = z.enum(['auto', 'manual', 'noop']);
export type IAppQueryRepairClassification = z.infer<typeof appQueryRepairClassificationSchema>;

/**
 * The kind doesn't select a shape: a change is one flat object in which just `kind` and `tableId`
 * are required. Code that reads a change has to check for the other fields it needs.
 */
export const appQueryRepairChangeKindSchema = z.enum([
  'field_deleted',
  'field_updated',
  'table_deleted',
  'field_replaced',
]);
export type IAppQueryRepairChangeKind = z.infer<typeof appQueryRepairChangeKindSchema>;

/** A change of a table or a field that queries read. */
export const appQueryRepairChangeSchema = z.strictObject({
  kind: appQueryRepairChangeKindSchema,
  tableId: z.string().min(1),
  fieldId: z.string().min(1).optional(),
  fieldName: z.string().optional(),
  previousName: z.string().optional(),
  typeChanged: z.boolean().optional(),
  outputCompatible: z.boolean().optional(),
  replacementFieldId: z.string().min(1).optional(),
  fieldIds: z.array(z.string()).optional(),
});
export type IAppQueryRepairChange = z.infer<typeof appQueryRepairChangeSchema>;

/**
 * One step of a plan. Its `kind` is a free string, unlike that of a change, so a new sort of step
 * passes, whereas a new key fails.
 */
export const appQueryRepairActionSchema = z.strictObject({
  kind: z.string(),
  alias: z.string().optional(),
  index: z.number().optional(),
  source: z.string().optional(),
  fromFieldId: z.string().optional(),
  toFieldId: z.string().optional(),
  usages: z.array(z.string()).optional(),
});
export type IAppQueryRepairAction = z.infer<typeof appQueryRepairActionSchema>;

export const appQueryRepairQueryPlanSchema = z.object({
  queryId: z.string(),
  classification: appQueryRepairClassificationSchema,
  reasons: z.array(z.string()),
  actions: z.array(appQueryRepairActionSchema),
});
export type IAppQueryRepairQueryPlan = z.infer<typeof appQueryRepairQueryPlanSchema>;

/** The number of queries with each classification. */
export const appQueryRepairSummarySchema = z.object({ auto: z.number(), manual: z.number(), noop: z.number() });
export type IAppQueryRepairSummary = z.infer<typeof appQueryRepairSummarySchema>;

/**
 * Either side can hold any value, null included. To tell an absent side from one that is null, 0
 * or empty, test for the key and not for a truthy value.
 */
export const appQueryRepairPatchSchema = z.object({
  path: z.string(),
  before: z.unknown().optional(),
  after: z.unknown().optional(),
});
export type IAppQueryRepairPatch = z.infer<typeof appQueryRepairPatchSchema>;

/**
 * Extends the plan, so a field added to the plan of a query appears here too.
 */
export const appQueryRepairQueryDiffSchema = appQueryRepairQueryPlanSchema.extend({
  patches: z.array(appQueryRepairPatchSchema),
});
export type IAppQueryRepairQueryDiff = z.infer<typeof appQueryRepairQueryDiffSchema>;

/** The queries in one version of an app that have to be repaired after a change. */
export const appQueryRepairSchema = z.object({
  id: z.string(),
  appId: z.string(),
  appName: z.string(),
  appVersion: z.number().meta({ description: 'The version that the plan was made for' }),
  status: appQueryRepairStatusSchema,
  changeKind: appQueryRepairChangeKindSchema,
  changeKey: z.string(),
  applyable: z.boolean(),
  summary: appQueryRepairSummarySchema,
  queryIds: z.array(z.string()),
  planHash: z.string().optional().meta({ description: 'Has to be sent back to apply the plan' }),
  resultVersion: z.number().optional().meta({ description: 'The version that applying it has made' }),
  blocker: z.string().optional().meta({ description: 'What a person has to decide' }),
  createdTime: z.string(),
  appliedTime: z.string().optional(),
  dismissedTime: z.string().optional(),
});
export type IAppQueryRepair = z.infer<typeof appQueryRepairSchema>;

/**
 * `queries` and `diff` both carry the classification, reasons and actions, but just `diff` has the
 * patches. Nothing in the schema ties their order or length together, so match entries by
 * `queryId` and not by position.
 */
export const appQueryRepairDetailSchema = appQueryRepairSchema.extend({
  change: appQueryRepairChangeSchema,
  queries: z.array(appQueryRepairQueryPlanSchema),
  diff: z.array(appQueryRepairQueryDiffSchema),
});
export type IAppQueryRepairDetail = z.infer<typeof appQueryRepairDetailSchema>;

export const appQueryRepairsVoSchema = z.object({ repairs: z.array(appQueryRepairSchema) });
export type IAppQueryRepairsVo = z.infer<typeof appQueryRepairsVoSchema>;

/**
 * For the routes with `{repairId}` in their path; the list and the scan take the project
 * parameters alone.
 */
export const queryRepairParamsSchema = projectParamsSchema.extend({
  repairId: z.string().meta({ description: 'Repair record ID' }),
});
