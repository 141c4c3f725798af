import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { solutionResourceKindSchema } from './solution-resource-kind';

export const COMPLETE_SOLUTION_SETUP = '/base/{baseId}/solution/complete';

export const completeSolutionSetupRoSchema = z.object({
  backfill: z.boolean().optional().meta({ description: 'Also run what has a schedule once right away' }),
});
export type ICompleteSolutionSetupRo = z.infer<typeof completeSolutionSetupRoSchema>;

const resourceSchema = z.object({ kind: solutionResourceKindSchema, id: z.string() });

/** The result for each resource. If one of them fails, the others are still switched on. */
export const completeSolutionSetupVoSchema = z.object({
  activated: z.array(resourceSchema),
  backfilled: z.array(resourceSchema.extend({ runId: z.string() })),
  failed: z.array(resourceSchema.extend({ error: z.string() })),
});
export type ICompleteSolutionSetupVo = z.infer<typeof completeSolutionSetupVoSchema>;

export const CompleteSolutionSetupRoute = registerRoute({
  method: 'post',
  path: COMPLETE_SOLUTION_SETUP,
  summary: 'Switch on the workflows and routines whose integrations are all bound',
  description:
    'Activates every inactive workflow and routine that has at least one slot and no empty slot left, and optionally runs the scheduled ones once right away (an event-triggered one waits for its first event).',
  request: { params: baseParamsSchema, body: jsonBody(completeSolutionSetupRoSchema) },
  responses: { 200: jsonResponse('OK', completeSolutionSetupVoSchema) },
  tags: ['solution'],
});

export const completeSolutionSetup = async (baseId: string, body: ICompleteSolutionSetupRo) =>
  apiClient.post<ICompleteSolutionSetupVo>(urlBuilder(COMPLETE_SOLUTION_SETUP, { baseId }), body);
