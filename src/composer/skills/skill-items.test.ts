import { SkillScopeType } from '@/api/skill/skill-scope';

import { buildSkillItems, filterSkillItems, humanizeSkillSlug } from './skill-items';

const translate = ((key: string) => key) as unknown as Parameters<typeof buildSkillItems>[2];
const skill = (slug: string, name: string, scopeType: SkillScopeType) => ({ id: slug, slug, name, scopeType });

test('a skill of the server replaces the built-in one of the same name, and skills that need a service come last', () => {
  const offered = [
    skill('pdf', 'House style', SkillScopeType.Base),
    skill('weekly-report', 'weekly-report', SkillScopeType.Nuvikclaw),
    skill('constructor', '', SkillScopeType.Routine),
  ];
  const accounts = [{ provider: 'airtable', hasSecret: true }, { provider: 'slack' }];
  expect(buildSkillItems(offered, accounts, translate).map(({ label, badge }) => [label, badge])).toEqual([
    ['House style', 'composer.scope.base'],
    ['Weekly report', 'composer.scope.user'],
    ['Constructor', undefined],
    ...['XLSX', 'DOCX', 'PPTX', 'FFmpeg', 'Skill creator'].map((label) => [label, undefined]),
    ['Connect everything', 'composer.connectors'],
    ['Airtable', 'composer.connectors'],
  ]);
  const idle = buildSkillItems([], [{ provider: 'airtable', hasSecret: false }], translate);
  expect(idle.at(-1)?.slug).toBe('connect-everything');
});

test.each([
  ['  ', 7],
  ['CREATOR skill', 1],
  ['skill pdf', 1],
  ['nothing', 0],
])('a search for "%s" finds %i', (query, count) => {
  const items = buildSkillItems([], [], translate);
  expect(filterSkillItems(items, query)).toHaveLength(count);
});

test('a slug of dashes has no name', () => expect(humanizeSkillSlug('--')).toBe(''));
