import { z } from 'zod';

import {
  computedOutboxQueueJobCauseSchema,
  computedOutboxQueueJobOutcomeSchema,
  computedOutboxQueueJobSchema,
  computedOutboxQueueJobStateSchema,
} from './queue-job';
import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_COMPUTED_OUTBOX_QUEUE_JOBS = '/admin/observability/computed-outbox/queue/jobs';

export const computedOutboxQueueJobSortSchema = z.enum(['time', 'duration']);

export const computedOutboxQueueJobViewSchema = z.enum(['tasks', 'deliveries']);

/** A list that is sent as one text with commas. Empty items are left out. */
const commaListSchema = <Item extends string>(item: z.ZodType<Item, string>) =>
  z
    .string()
    .default('')
    .transform((text) =>
      text
        .split(',')
        .map((piece) => piece.trim())
        .filter(Boolean),
    )
    .pipe(z.array(item))
    .meta({ type: 'string' });

export const getComputedOutboxQueueJobsRoSchema = z.object({
  states: commaListSchema(computedOutboxQueueJobStateSchema),
  spaceIds: commaListSchema(z.string()),
  baseIds: commaListSchema(z.string()),
  causes: commaListSchema(computedOutboxQueueJobCauseSchema),
  outcomes: commaListSchema(computedOutboxQueueJobOutcomeSchema),
  q: z.string().trim().max(200).optional(),
  minDurationMs: z.coerce.number<number>().int().min(0).optional(),
  view: computedOutboxQueueJobViewSchema.default('tasks'),
  includeSettled: z
    .union([z.string(), z.boolean()])
    .optional()
    .transform((value) => [true, 'true', '1'].includes(value ?? false))
    .meta({ type: 'boolean' }),
  sort: computedOutboxQueueJobSortSchema.default('time'),
  limit: z.coerce.number<number>().int().min(1).max(200).default(50),
  offset: z.coerce.number<number>().int().min(0).default(0),
});
export type IGetComputedOutboxQueueJobsOptions = Partial<z.output<typeof getComputedOutboxQueueJobsRoSchema>>;

export const computedOutboxQueueJobListVoSchema = z.object({
  sampledAt: z.string(),
  total: z.number(),
  limit: z.number(),
  offset: z.number(),
  jobs: z.array(computedOutboxQueueJobSchema),
  scan: z.array(
    z.object({
      state: computedOutboxQueueJobStateSchema,
      scanned: z.number(),
      truncated: z.boolean(),
      missing: z.number().optional(),
    }),
  ),
  facets: z.object({
    spaces: z.array(z.object({ id: z.string(), name: z.string().optional(), count: z.number() })),
    bases: z.array(
      z.object({ id: z.string(), name: z.string().optional(), count: z.number(), spaceId: z.string().optional() }),
    ),
    causes: z.array(z.object({ cause: computedOutboxQueueJobCauseSchema, count: z.number() })),
    outcomes: z.array(z.object({ outcome: computedOutboxQueueJobOutcomeSchema, count: z.number() })),
  }),
  hiddenSettled: z.number().optional(),
  error: z.string().optional(),
});
export type IComputedOutboxQueueJobListVo = z.infer<typeof computedOutboxQueueJobListVoSchema>;

export const getComputedOutboxQueueJobsRoute = registerRoute({
  method: 'get',
  path: GET_COMPUTED_OUTBOX_QUEUE_JOBS,
  description: 'List BullMQ computed wake-up jobs by state with space/project/cause filters and pagination',
  request: { query: getComputedOutboxQueueJobsRoSchema },
  responses: { 200: jsonResponse('Successful response', computedOutboxQueueJobListVoSchema) },
  tags: ['admin', 'observability'],
});

const joined = (list?: string[]) => list?.join(',') || undefined;

export const getComputedOutboxQueueJobs = async (options: IGetComputedOutboxQueueJobsOptions = {}) => {
  const { states, spaceIds, baseIds, causes, outcomes, q, minDurationMs, view, includeSettled, sort, limit, offset } =
    options;
  return apiClient.get<IComputedOutboxQueueJobListVo>(GET_COMPUTED_OUTBOX_QUEUE_JOBS, {
    params: {
      states: joined(states),
      spaceIds: joined(spaceIds),
      baseIds: joined(baseIds),
      causes: joined(causes),
      outcomes: joined(outcomes),
      q: q || undefined,
      minDurationMs,
      view,
      includeSettled: includeSettled ? 'true' : undefined,
      sort,
      limit,
      offset,
    },
  });
};
