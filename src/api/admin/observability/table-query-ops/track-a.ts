import { z } from 'zod';

export const tableQueryOpsTrackAStatusSchema = z.enum(['active', 'ready', 'planned', 'blocked']);

/** A source from which the advisor learns which queries are made. */
export const tableQueryOpsTrackASourceVoSchema = z.object({
  source: z.enum([
    'slow_query_observation',
    'saved_view_config',
    'manual_admin',
    'otel_import',
    'sentry_import',
    'pg_stat_statements',
    'system_policy',
  ]),
  label: z.string(),
  status: tableQueryOpsTrackAStatusSchema,
  signalCount: z.number(),
  recommendationCount: z.number(),
  taskCount: z.number(),
  note: z.string(),
});

export const tableQueryOpsAccessPathLaneVoSchema = z.object({
  kind: z.enum([
    'pg_btree_index',
    'pg_trgm_index',
    'generated_substring_search',
    'generated_tsvector',
    'repair_index',
    'manual_investigation',
    'search_document',
    'query_cache',
    'materialized_counter',
    'query_rewrite',
  ]),
  label: z.string(),
  track: z.enum(['A', 'B', 'C']),
  status: tableQueryOpsTrackAStatusSchema,
  recommendationCount: z.number(),
  taskCount: z.number(),
  note: z.string(),
});

export const tableQueryOpsIndexInventoryVoSchema = z.object({
  observedTableCount: z.number(),
  inspectedTableCount: z.number(),
  usefulIndexCount: z.number(),
  missingIndexCandidateCount: z.number(),
  abnormalIndexCount: z.number(),
  externalIndexCount: z.number(),
  lastObservationTime: z.string().optional(),
});

export const tableQueryOpsTrackAVoSchema = z.object({
  sources: z.array(tableQueryOpsTrackASourceVoSchema),
  accessPaths: z.array(tableQueryOpsAccessPathLaneVoSchema),
  indexInventory: tableQueryOpsIndexInventoryVoSchema,
});
