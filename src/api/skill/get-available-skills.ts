import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { availableSkillSchema } from './skill';
import { scopeIdRequiredCheck, skillListScopeType } from './skill-scope';

export const GET_AVAILABLE_SKILLS = '/skill/available';

export const listAvailableSkillsRoSchema = z
  .object({
    scopeType: skillListScopeType,
    scopeId: z.string().optional(),
    baseId: z
      .string()
      .optional()
      .meta({ description: "The base of the chat: its skills and its space's are listed with the user's own" }),
  })
  .superRefine(scopeIdRequiredCheck('scopeType', 'scopeId'));
export type IListAvailableSkillsRo = z.infer<typeof listAvailableSkillsRoSchema>;

export const listAvailableSkillsVoSchema = z.object({ skills: z.array(availableSkillSchema) });
export type IListAvailableSkillsVo = z.infer<typeof listAvailableSkillsVoSchema>;

export const ListAvailableSkillsRoute = registerRoute({
  method: 'get',
  path: GET_AVAILABLE_SKILLS,
  description: 'List the enabled skills that a chat offers as slash commands',
  request: { query: listAvailableSkillsRoSchema },
  responses: { 200: jsonResponse('The skills', listAvailableSkillsVoSchema) },
  tags: ['skill'],
});

export const getAvailableSkills = async (query: IListAvailableSkillsRo) =>
  apiClient.get<IListAvailableSkillsVo>(GET_AVAILABLE_SKILLS, { params: query });
