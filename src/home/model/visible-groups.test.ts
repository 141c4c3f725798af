import type { HomeGroup } from '@/data/lists/home-group';

import { visibleGroups } from './visible-groups';

const group = (id: string, names: string[], state?: Partial<HomeGroup>) =>
  ({ base: { id }, chats: names.map((name) => ({ name })), ...state }) as HomeGroup;

const groups = [
  group('board', ['Plan', 'Notes']),
  group('stock', ['Notes'], { failed: true }),
  group('empty', []),
  group('unread', [], { failed: true }),
];

test.each([
  ['any chat', '', false, ['board: Plan Notes', 'stock: Notes', 'unread: ']],
  ['a search', 'Plan', false, ['board: Plan', 'stock: ', 'unread: ']],
  ['every base', '', true, ['board: Plan Notes', 'stock: Notes', 'empty: ', 'unread: ']],
])('for %s, a base without a match goes only if all of it is known', (_, text, keepEmpty, expected) => {
  const shown = visibleGroups(groups, ({ name }) => name.includes(text), keepEmpty).groups;
  expect(shown.map(({ base, chats }) => `${base.id}: ${chats.map(({ name }) => name).join(' ')}`)).toEqual(expected);
});
