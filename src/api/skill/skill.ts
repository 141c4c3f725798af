import { z } from 'zod';

import { skillScopeType } from './skill-scope';

/** The form of a slug. In a chat, "/" and the slug call the skill. */
export const slugPattern = /^[a-z0-9]([a-z0-9-]*[a-z0-9])?$/;

export const skillResourceFileSchema = z.object({
  name: z.string().meta({ description: "The file's name or its path inside the skill" }),
  content: z.string(),
});
export type ISkillResourceFile = z.infer<typeof skillResourceFileSchema>;

export const availableSkillSchema = z.object({
  id: z.string(),
  slug: z.string(),
  name: z.string(),
  description: z.string().nullish(),
  icon: z.string().nullish().meta({ description: 'The name of an icon, or an emoji' }),
  scopeType: skillScopeType,
});
export type IAvailableSkill = z.infer<typeof availableSkillSchema>;

export const skillSchema = availableSkillSchema.extend({
  skillMd: z.string().meta({ description: 'The SKILL.md that defines the skill' }),
  sourceMeta: z.unknown().nullish().meta({ description: 'Where the skill came from' }),
  contentHash: z.string().nullish().meta({ description: 'SHA-256, to detect changes' }),
  isEnabled: z.boolean().meta({ description: 'The agent may use the skill' }),
  createdTime: z.string(),
  createdBy: z.string(),
});
export type ISkill = z.infer<typeof skillSchema>;
