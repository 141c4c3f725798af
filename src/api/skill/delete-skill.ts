import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DELETE_SKILL = '/skill/{id}';

export const DeleteSkillRoute = registerRoute({
  method: 'delete',
  path: DELETE_SKILL,
  description: 'Delete a skill',
  request: { params: z.object({ id: z.string() }) },
  responses: { 200: { description: 'Skill deleted' } },
  tags: ['skill'],
});

export const deleteSkill = async (id: string) => apiClient.delete<void>(urlBuilder(DELETE_SKILL, { id }));
