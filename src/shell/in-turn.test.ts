import { isCancel } from 'axios';

import type { IUserMeVo } from '@/api/auth/user-me';

import { inTurn } from './in-turn';
import { dropSession, rememberUser } from './session/signed-in-user';

const signIn = (id: string) => rememberUser({ id } as IUserMeVo);

let made: string[] = [];
/** Lets those changes continue that wait for `held`. */
let release = () => {};
let held: Promise<void>;
const change =
  (name: string, before?: Promise<void>, fails = false) =>
  async () => {
    await before;
    made.push(name);
    if (fails) throw new Error(name);
    return name;
  };

beforeEach(() => {
  made = [];
  held = new Promise((resolve) => (release = resolve));
  signIn('usrAnn');
});

test('changes of one thing reach the server in their order, even if one fails, and do not hold up changes of other things', async () => {
  const ends = await Promise.allSettled([
    inTurn('role', change('editor', held, true)),
    inTurn('role', change('viewer')),
    inTurn('name', change('Ann')).then(release),
  ]);
  expect(made).toEqual(['Ann', 'editor', 'viewer']);
  expect(ends.map(({ status }) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled']);
});

test.each([
  ['the next one', 'usrBen'],
  ['the same one, who came back', 'usrAnn'],
])('what still waits when its user leaves is not done in the name of %s, who waits for nothing', async (_, next) => {
  const changes = [inTurn('role', change('first', held)), inTurn('role', change('too late'))];
  dropSession();
  signIn(next);
  await inTurn('role', change('of the new session'));
  release();
  const [, late] = await Promise.allSettled(changes);
  expect(made).toEqual(['of the new session', 'first']);
  expect(late.status === 'rejected' && isCancel(late.reason)).toBe(true);
});
