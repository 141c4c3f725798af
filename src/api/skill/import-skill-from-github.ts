import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { type ISkill, skillSchema } from './skill';
import { scopeIdRequiredCheck, skillScopeType } from './skill-scope';

export const IMPORT_SKILL_GITHUB = '/skill/github';

export const importSkillGithubRoSchema = z
  .object({
    scopeType: skillScopeType,
    scopeId: z.string().optional(),
    url: z.url().meta({
      description: "The skill's folder or its SKILL.md on GitHub, or the home of a repository whose root is the skill",
    }),
  })
  .superRefine(scopeIdRequiredCheck('scopeType', 'scopeId'))
  .meta({ example: { scopeType: 'user', url: 'https://github.com/example/skill' } });
export type IImportSkillGithubRo = z.infer<typeof importSkillGithubRoSchema>;

export const ImportSkillGithubRoute = registerRoute({
  method: 'post',
  path: IMPORT_SKILL_GITHUB,
  description: 'Import a skill from GitHub into a scope',
  request: { body: jsonBody(importSkillGithubRoSchema) },
  responses: { 200: jsonResponse('The imported skill', skillSchema) },
  tags: ['skill'],
});

export const importSkillFromGithub = async (body: IImportSkillGithubRo) =>
  apiClient.post<ISkill>(IMPORT_SKILL_GITHUB, body);
