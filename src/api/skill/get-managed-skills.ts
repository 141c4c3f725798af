import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { skillSchema } from './skill';
import { scopeIdRequiredCheck, skillListScopeType } from './skill-scope';

export const GET_MANAGED_SKILLS = '/skill/managed';

export const listManagedSkillsRoSchema = z
  .object({
    scopeType: skillListScopeType,
    scopeId: z.string().optional(),
    baseId: z.string().optional().meta({ description: 'Adds the skills of this base and of its space' }),
  })
  .superRefine(scopeIdRequiredCheck('scopeType', 'scopeId'));
export type IListManagedSkillsRo = z.infer<typeof listManagedSkillsRoSchema>;

export const listManagedSkillsVoSchema = z.object({ skills: z.array(skillSchema) });
export type IListManagedSkillsVo = z.infer<typeof listManagedSkillsVoSchema>;

export const ListManagedSkillsRoute = registerRoute({
  method: 'get',
  path: GET_MANAGED_SKILLS,
  description: 'List the installed skills, enabled or not',
  request: { query: listManagedSkillsRoSchema },
  responses: { 200: jsonResponse('The skills', listManagedSkillsVoSchema) },
  tags: ['skill'],
});

export const getManagedSkills = async (query: IListManagedSkillsRo) =>
  apiClient.get<IListManagedSkillsVo>(GET_MANAGED_SKILLS, { params: query });
