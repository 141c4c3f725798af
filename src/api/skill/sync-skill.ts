import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type ISkill, skillSchema } from './skill';

export const SYNC_SKILL = '/skill/{id}/sync';

export const SyncSkillRoute = registerRoute({
  method: 'post',
  path: SYNC_SKILL,
  description: 'Read a skill that came from GitHub again from there',
  request: { params: z.object({ id: z.string() }) },
  responses: { 200: jsonResponse('The skill', skillSchema) },
  tags: ['skill'],
});

export const syncSkill = async (id: string) => apiClient.post<ISkill>(urlBuilder(SYNC_SKILL, { id }));
