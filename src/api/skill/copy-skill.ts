import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type ISkill, skillSchema } from './skill';
import { scopeIdRequiredCheck, skillScopeType } from './skill-scope';

export const COPY_SKILL = '/skill/{id}/copy';

export const copySkillRoSchema = z
  .object({
    targetScopeType: skillScopeType,
    targetScopeId: z.string().optional(),
    sourceBaseId: z
      .string()
      .optional()
      .meta({ description: 'A base that the caller can read and through which a skill of its space is reached' }),
  })
  .superRefine(scopeIdRequiredCheck('targetScopeType', 'targetScopeId'))
  .meta({ example: { targetScopeType: 'user' } });
export type ICopySkillRo = z.infer<typeof copySkillRoSchema>;

export const CopySkillRoute = registerRoute({
  method: 'post',
  path: COPY_SKILL,
  description:
    'Copy a skill between a user and a base. The source stays; a skill of the same slug at the target is overwritten.',
  request: { params: z.object({ id: z.string() }), body: jsonBody(copySkillRoSchema) },
  responses: { 200: jsonResponse('The copy', skillSchema) },
  tags: ['skill'],
});

export const copySkill = async (id: string, body: ICopySkillRo) =>
  apiClient.post<ISkill>(urlBuilder(COPY_SKILL, { id }), body);
