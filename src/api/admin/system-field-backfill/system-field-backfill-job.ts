import { z } from 'zod';

export const systemFieldBackfillJobStatusSchema = z.enum([
  'pending',
  'running',
  'completed',
  'completed_with_errors',
  'failed',
  'canceled',
]);

/** The databases whose tables the job works on: the main one, those of customers, or all. */
export const systemFieldBackfillScopeSchema = z.enum(['all', 'main', 'byodb']);

export const systemFieldBackfillTotalsSchema = z.object({
  tablesScanned: z.number(),
  tablesAffected: z.number(),
  tablesFailed: z.number(),
  tablesSkipped: z.number(),
  rowsMatched: z.number(),
  rowsUpdated: z.number(),
});

export const systemFieldBackfillEventSchema = z.object({
  time: z.string(),
  level: z.enum(['info', 'warn', 'error']),
  message: z.string(),
});

/** A job that fills in by whom and when a record was last changed, where this is missing. */
export const systemFieldBackfillJobVoSchema = z.object({
  id: z.string(),
  status: systemFieldBackfillJobStatusSchema,
  dryRun: z.boolean(),
  scope: systemFieldBackfillScopeSchema,
  totals: systemFieldBackfillTotalsSchema,
  checkpoint: z.object({ lastTableId: z.string().nullable() }).nullable(),
  events: z.array(systemFieldBackfillEventSchema),
  error: z.string().nullable(),
  createdBy: z.string().nullable(),
  createdTime: z.string(),
  startedTime: z.string().nullable(),
  finishedTime: z.string().nullable(),
});
export type ISystemFieldBackfillJobVo = z.infer<typeof systemFieldBackfillJobVoSchema>;
