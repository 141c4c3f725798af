import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type ISkill, skillSchema } from './skill';

export const UPDATE_SKILL = '/skill/{id}';

export const updateSkillRoSchema = z.object({
  icon: z.string().nullish().meta({ description: 'Null clears the icon' }),
  isEnabled: z.boolean().optional(),
});
export type IUpdateSkillRo = z.infer<typeof updateSkillRoSchema>;

export const UpdateSkillRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SKILL,
  description: "Change a skill's icon, enable or disable it",
  request: { params: z.object({ id: z.string() }), body: jsonBody(updateSkillRoSchema) },
  responses: { 200: jsonResponse('The skill', skillSchema) },
  tags: ['skill'],
});

export const updateSkill = async (id: string, body: IUpdateSkillRo) =>
  apiClient.patch<ISkill>(urlBuilder(UPDATE_SKILL, { id }), body);
