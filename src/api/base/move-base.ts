import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const MOVE_BASE = '/base/{baseId}/move';

export const moveBaseRoSchema = z.object({ spaceId: z.string().meta({ description: 'The target space' }) });
export type IMoveBaseRo = z.infer<typeof moveBaseRoSchema>;

export const moveBaseVoSchema = z.object({
  jobId: z.string().optional().meta({ description: 'The job that moves the data, when they change their database' }),
  async: z.boolean().optional().meta({ description: 'Whether the move goes on after this answer' }),
});
export type IMoveBaseVo = z.infer<typeof moveBaseVoSchema>;

export const MoveBaseRoute = registerRoute({
  method: 'put',
  path: MOVE_BASE,
  title: 'Move project',
  description: 'Move a project to another space.',
  request: { params: baseParamsSchema, body: jsonBody(moveBaseRoSchema) },
  responses: { 200: jsonResponse('The move, done or under way', moveBaseVoSchema) },
  tags: ['base'],
});

export const moveBase = async (baseId: string, spaceId: string) =>
  apiClient.put<IMoveBaseVo>(urlBuilder(MOVE_BASE, { baseId }), { spaceId });
