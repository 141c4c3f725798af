import { isCancel } from 'axios';

import type { IUserMeVo } from '@/api/auth/user-me';

import { inTurn } from './in-turn';
import { rememberUser } from './session/signed-in-user';

const signIn = (id: string) => rememberUser({ id } as IUserMeVo);

let made: string[] = [];
const change =
  (name: string, after: number, fails = false) =>
  async () => {
    await new Promise((resolve) => setTimeout(resolve, after));
    made.push(name);
    if (fails) throw new Error(name);
    return name;
  };

beforeEach(() => {
  made = [];
  signIn('usrAnn');
});

test('the changes of one thing reach the server in their order, whatever becomes of each; those of others need not wait', async () => {
  const ends = await Promise.allSettled([
    inTurn('role', change('editor', 30, true)),
    inTurn('role', change('viewer', 0)),
    inTurn('name', change('Ann', 0)),
  ]);
  expect(made).toEqual(['Ann', 'editor', 'viewer']);
  expect(ends.map(({ status }) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled']);
});

test('what still waits when its user leaves is not done in the name of the next one, who waits for nothing', async () => {
  const changes = [inTurn('role', change('of Ann', 20)), inTurn('role', change('too late', 0))];
  signIn('usrBen');
  changes.push(inTurn('role', change('of Ben', 0)));
  const [, late] = await Promise.allSettled(changes);
  expect(made).toEqual(['of Ben', 'of Ann']);
  expect(late.status === 'rejected' && isCancel(late.reason)).toBe(true);
});
