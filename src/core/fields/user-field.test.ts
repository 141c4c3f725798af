import * as fc from 'fast-check';

import { UserFieldCore } from './user-field';

const one = new UserFieldCore();
const several = Object.assign(new UserFieldCore(), { isMultipleCellValue: true });
const userSets = [
  { id: 'usrAda', name: 'Ada', email: 'ada@example.com' },
  { id: 'usrBob', name: 'Bob', email: 'bob@example.com' },
];
const [ada, bob] = userSets.map(({ name, ...user }) => ({ ...user, title: name }));

test('the text of a cell with users can be read again', () => {
  const titles = fc.uniqueArray(fc.string({ unit: 'grapheme' }), { minLength: 1, selector: (title) => title.trim() });
  fc.assert(
    fc.property(titles, (all) => {
      const users = all.map((title, index) => ({ id: `usr${index}`, title }));
      expect([several.repair(users), one.repair(users[0])]).toEqual([users, users[0]]);

      const known = users.filter(({ title }) => title.trim()).map(({ id, title }) => ({ id, name: title.trim() }));
      const titled = known.map(({ id, name }) => ({ id, title: name }));
      const text = several.cellValue2String(titled);
      expect(several.convertStringToCellValue(text, { userSets: known })).toEqual(titled.length ? titled : null);
      for (const user of titled) {
        expect(one.convertStringToCellValue(one.cellValue2String(user), { userSets: known })).toEqual(user);
      }
    }),
  );
});

test.each([
  ['ada@example.com, Bob, nobody', ada, [ada, bob]],
  ['nobody, usrBob', null, [bob]],
  ['ada', null, null],
  ['', null, null],
])('%j names %j, or in a field of several users %j', (text, user, users) => {
  expect([one, several].map((field) => field.convertStringToCellValue(text, { userSets }))).toEqual([user, users]);
  expect(several.convertStringToCellValue(text)).toBeNull();
});

test('a name with a comma is one user, unless each part of it is one', () => {
  const [smith, john, both] = ['Smith', 'John', 'Smith, John'].map((name) => ({ id: `usr${name}`, name }));
  const read = (field: UserFieldCore, ...known: { id: string; name: string }[]) =>
    [field.convertStringToCellValue('Smith, John', { userSets: known })].flat().map((user) => user?.title);
  expect(read(several, both, smith, john)).toEqual(['Smith', 'John']);
  expect(read(several, both, smith)).toEqual(['Smith, John']);
  expect(read(one, smith, john, both)).toEqual(['Smith, John']);
});

test('a field that changes between one user and several keeps what it can', () => {
  expect([ada, [bob, ada], ['Bob'], 'Bob'].map((value) => one.repair(value))).toEqual([ada, bob, null, null]);
  expect([ada, [bob, ada], ['Bob'], 'Bob'].map((value) => several.repair(value))).toEqual([
    [ada],
    [bob, ada],
    null,
    null,
  ]);
});

test('a title with a comma stands in quotes where there may be several', () => {
  const user = { id: 'usrAda', title: 'Lovelace, Ada' };
  expect([one.cellValue2String(user), several.cellValue2String([user, bob])]).toEqual([
    'Lovelace, Ada',
    '"Lovelace, Ada", Bob',
  ]);
});
