import { z } from 'zod';

import {
  computedOutboxLineageFieldRefSchema,
  computedOutboxLineageSummarySchema,
  computedOutboxLineageTableRefSchema,
  computedOutboxLineageTaskSchema,
} from './lineage';
import { outboxIdSchema } from './outbox-id';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';
import { dataDbModeSchema } from '../../../space/data-db-binding';
import { urlBuilder } from '../../../url';

export const GET_COMPUTED_OUTBOX_TASK_LINEAGE = '/admin/observability/computed-outbox/tasks/{taskId}/lineage';

export const computedOutboxTaskLineageVoSchema = z.object({
  targetId: z.string(),
  storage: dataDbModeSchema,
  baseId: z.string(),
  baseName: z.string().optional(),
  spaceId: z.string().optional(),
  spaceName: z.string().optional(),
  task: computedOutboxLineageTaskSchema,
  runChain: z.array(computedOutboxLineageTaskSchema),
  fields: z.array(computedOutboxLineageFieldRefSchema),
  tables: z.array(computedOutboxLineageTableRefSchema),
  summary: computedOutboxLineageSummarySchema,
});
export type IComputedOutboxTaskLineageVo = z.infer<typeof computedOutboxTaskLineageVoSchema>;

export const getComputedOutboxTaskLineageRoute = registerRoute({
  method: 'get',
  path: GET_COMPUTED_OUTBOX_TASK_LINEAGE,
  description:
    "Resolve one computed task's lineage: trigger source, run chain across the outbox / dead-letter / run-history ledgers, DAG plan (steps + edges), and source-change to converged-write latency",
  request: { params: z.object({ taskId: outboxIdSchema }) },
  responses: { 200: jsonResponse('Lineage for the task and its run chain', computedOutboxTaskLineageVoSchema) },
  tags: ['admin', 'observability'],
});

export const getComputedOutboxTaskLineage = async (taskId: string) =>
  apiClient.get<IComputedOutboxTaskLineageVo>(urlBuilder(GET_COMPUTED_OUTBOX_TASK_LINEAGE, { taskId }));
