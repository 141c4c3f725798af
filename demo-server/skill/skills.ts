/*
 * Answers which skills can be used in a base, from lists built once when the module loads. One
 * base gets the named skills and a large generated set, another gets none, and the rest get the
 * named ones alone. Ids are not stored but given by position while the answer is built.
 */
import { ListAvailableSkillsRoute } from '@/api/skill/get-available-skills';
import type { IAvailableSkill } from '@/api/skill/skill';
import { SkillScopeType } from '@/api/skill/skill-scope';

import { demoId } from '../demo-id';
import { answer } from '../router';

/**
 * These come first in the answer, so their ids are the same with or without the generated ones.
 */
const named: Omit<IAvailableSkill, 'id'>[] = [
  {
    slug: 'weekly-report',
    name: 'Weekly report',
    description: 'Sums up the week from the tables of a project, with the three numbers that changed most.',
    scopeType: SkillScopeType.Base,
  },
  {
    slug: 'pdf',
    name: 'pdf',
    description: 'Reads and writes PDF files in the house style.',
    scopeType: SkillScopeType.Space,
  },
  { slug: 'tone-of-voice', name: 'tone-of-voice', description: null, scopeType: SkillScopeType.User },
  {
    slug: 'rechnungspruefung',
    name: 'Prüfung eingehender Rechnungen gegen Bestellung und Lieferschein',
    description: 'Findet Abweichungen in Menge, Preis und Steuer.',
    scopeType: SkillScopeType.System,
  },
  { slug: 'translate', name: '翻訳', description: '文体を保ったまま翻訳します。', scopeType: SkillScopeType.User },
];

/**
 * Each task is combined with each subject and place, which makes 6 * 8 * 6 = 288 skills. The first
 * is 'Draft offers for the north' with the slug 'draft-offers-the-north'.
 */
const TASKS = ['Draft', 'Check', 'Compare', 'Summarise', 'Sort', 'Plan'];
const SUBJECTS = ['offers', 'invoices', 'minutes', 'contracts', 'visits', 'orders', 'complaints', 'applications'];
const PLACES = ['the north', 'the south', 'partners', 'new customers', 'the board', 'the warehouse'];

/** As many as a company has after some years. */
const collected = TASKS.flatMap((task) =>
  SUBJECTS.flatMap((subject) =>
    PLACES.map((place): Omit<IAvailableSkill, 'id'> => ({
      slug: `${task}-${subject}-${place}`.toLowerCase().replaceAll(' ', '-'),
      name: `${task} ${subject} for ${place}`,
      description: `What to look at in ${subject}, and in which form ${place} want them.`,
      scopeType: SkillScopeType.Space,
    })),
  ),
);

const BUSY_BASE = demoId('bse', 1);
const EMPTY_BASE = demoId('bse', 8);

export const skillAnswers = [
  answer(ListAvailableSkillsRoute, ({ query: { baseId } }) => {
    if (baseId === EMPTY_BASE) return { skills: [] };
    const skills = baseId === BUSY_BASE ? [...named, ...collected] : named;
    // Ids count from 1, so the first generated skill, at index 5, gets number 6. A skill inserted
    // further up shifts the ids of those after it.
    return { skills: skills.map((skill, index) => ({ ...skill, id: demoId('skl', index + 1) })) };
  }),
];
