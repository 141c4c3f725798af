import type { TFunction } from 'i18next';

import type { IAvailableSkill } from '@/api/skill/skill';
import { SkillScopeType } from '@/api/skill/skill-scope';

import { CONNECTOR_SLASH_SKILLS } from './connector-skills';

/** A skill as the sheet lists it. */
export interface SkillItem {
  id: string;
  /** The word after the "/" that calls the skill. */
  slug: string;
  label: string;
  description?: string;
  /** A short note beside the name: whose skill it is, or that it needs an outside service. */
  badge?: string;
  isConnector: boolean;
}

/** Always offered, unless the server has a skill of that name. */
export const BUILTIN_SKILLS = [
  { slug: 'xlsx', name: 'xlsx', description: 'composer.skillDescription.xlsx', isConnector: false },
  { slug: 'pdf', name: 'pdf', description: 'composer.skillDescription.pdf', isConnector: false },
  { slug: 'docx', name: 'docx', description: 'composer.skillDescription.docx', isConnector: false },
  { slug: 'pptx', name: 'pptx', description: 'composer.skillDescription.pptx', isConnector: false },
  { slug: 'ffmpeg', name: 'ffmpeg', description: 'composer.skillDescription.ffmpeg', isConnector: false },
  {
    slug: 'skill-creator',
    name: 'skill-creator',
    description: 'composer.skillDescription.skillCreator',
    isConnector: false,
  },
  {
    slug: 'connect-everything',
    name: 'connect-everything',
    description: 'composer.skillDescription.connectEverything',
    isConnector: true,
  },
] as const;

const DISPLAY_NAMES = new Map([
  ['xlsx', 'XLSX'],
  ['pdf', 'PDF'],
  ['docx', 'DOCX'],
  ['pptx', 'PPTX'],
  ['ffmpeg', 'FFmpeg'],
]);

const SCOPE_BADGES = {
  [SkillScopeType.User]: 'composer.scope.user',
  [SkillScopeType.Base]: 'composer.scope.base',
  [SkillScopeType.Space]: 'composer.scope.space',
  [SkillScopeType.System]: 'composer.scope.system',
  [SkillScopeType.App]: 'composer.scope.app',
  [SkillScopeType.Nuvikclaw]: 'composer.scope.user',
  [SkillScopeType.Routine]: undefined,
} as const;

/** "skill-creator" gives "Skill creator". */
export function humanizeSkillSlug(slug: string): string {
  const words = slug.replaceAll('-', ' ').trim();
  return DISPLAY_NAMES.get(slug) ?? words.charAt(0).toUpperCase() + words.slice(1);
}

export const skillDisplayLabel = (name: string, slug: string): string =>
  name && name !== slug ? name : humanizeSkillSlug(slug);

type ServerSkill = Omit<IAvailableSkill, 'id'> & { id?: string };

/** Lists the server's skills first, then the built-in ones, and at the end those that need an outside service. */
export function buildSkillItems(
  serverSkills: ServerSkill[],
  integrations: { provider: string; hasSecret?: boolean }[],
  translate: TFunction,
): SkillItem[] {
  const taken = new Set(serverSkills.map(({ slug }) => slug));
  const connected = new Set(integrations.filter(({ hasSecret }) => hasSecret).map(({ provider }) => provider));

  const offered = serverSkills.map(({ id, slug, name, description, scopeType }): SkillItem => {
    const badge = SCOPE_BADGES[scopeType];
    return {
      id: id ?? `skill-${slug}`,
      slug,
      label: skillDisplayLabel(name, slug),
      description: description ?? undefined,
      badge: badge && translate(badge),
      isConnector: false,
    };
  });
  const own = [
    ...BUILTIN_SKILLS.map((skill) => ({ ...skill, id: `builtin-${skill.slug}` })),
    ...CONNECTOR_SLASH_SKILLS.filter(({ provider }) => connected.has(provider)).map((skill) => ({
      ...skill,
      id: `connector-${skill.slug}`,
      isConnector: true,
    })),
  ]
    .filter(({ slug }) => !taken.has(slug))
    .map(({ id, slug, name, description, isConnector }): SkillItem => ({
      id,
      slug,
      label: skillDisplayLabel(name, slug),
      description: translate(description),
      badge: isConnector ? translate('composer.connectors') : undefined,
      isConnector,
    }));
  return [...offered, ...own.filter((skill) => !skill.isConnector), ...own.filter((skill) => skill.isConnector)];
}

/** The skills whose texts contain every word of the query. */
export function filterSkillItems(items: SkillItem[], query: string): SkillItem[] {
  const words = query.toLowerCase().split(/\s+/).filter(Boolean);
  if (!words.length) return items;
  return items.filter(({ label, slug, description = '' }) => {
    const text = `${label} ${slug} ${description}`.toLowerCase();
    return words.every((word) => text.includes(word));
  });
}
