import { apiClient } from '@/api/api-client';
import type { IUserMeVo } from '@/api/auth/user-me';
import { startStore } from '@/device/key-value-store';
import { readCookies } from '@/device/page-storage';

import { checkUser, confirmUser, isUserInDoubt, noteCookies, watchPage } from './check-user';
import { useSessionStore } from './session-store';
import { changeUser, rememberUser } from './signed-in-user';
import { usePrefs } from '../prefs';
import { PREFS_STORAGE_KEY } from '../prefs/stored-prefs';

jest.mock('@/device/page-storage');

const ann = {
  id: 'usrAnn',
  name: 'Ann',
  email: 'ann@one.example',
  avatar: 'https://one.example/ann.png',
  notifyMeta: { email: true },
  hasPassword: true,
} as IUserMeVo;

const shown = () => useSessionStore.getState().user;

/** Lets the server answer with these data of the user, after `wait`. */
const tell = (user: Partial<IUserMeVo>, wait: () => unknown = () => {}) =>
  void (apiClient.defaults.adapter = async (config) => {
    await wait();
    return { status: 200, statusText: '', headers: {}, config, data: { ...ann, ...user } };
  });

beforeEach(() => rememberUser(ann));

test('the first question of a start waits for no cookies', async () => {
  tell({});
  await confirmUser();
  expect(readCookies).not.toHaveBeenCalled();
});

test('cookies that the page of an app may have changed before the first hosted page count for nobody', async () => {
  jest.mocked(readCookies).mockReturnValue('session=2');
  const close = watchPage();
  noteCookies();
  expect(isUserInDoubt()).toBe(true);
  close();
  jest.mocked(readCookies).mockReset();
  tell({});
  await checkUser();
});

test('changes that the user has made elsewhere arrive, and nothing is drawn again if there are none', async () => {
  const before = shown();
  tell({});
  await confirmUser();
  expect(shown()).toBe(before);
  const changed = { name: 'Anna', avatar: 'https://one.example/anna.png', notifyMeta: { email: false } };
  tell(changed);
  await confirmUser();
  expect(shown()).toMatchObject(changed);
});

test('an answer that is older than a change made here does not take back the change', async () => {
  tell({}, () => changeUser(ann.id, () => ({ name: 'Anna' })));
  await confirmUser();
  expect(shown()?.name).toBe('Anna');
});

test('whoever signs in as somebody else in another window has the same preferences in this one', async () => {
  const state = {
    lastUser: { ...ann, id: 'usrBob' },
    lastBaseId: 'bseBob',
    unreadBaseline: '2025-01-01T00:00:00.000Z',
  };
  startStore.setItem(PREFS_STORAGE_KEY, JSON.stringify({ state, version: 2 }));
  tell({ id: 'usrBob' });
  await confirmUser();
  expect(shown()?.id).toBe('usrBob');
  expect(usePrefs.getState()).toMatchObject(state);
});

test.each(['?v=2', '?size=big&v=2'])('a photo that was changed here keeps its new address: %s', async (query) => {
  const avatar = ann.avatar + query;
  changeUser(ann.id, () => ({ avatar }));
  tell({ name: 'Anna', avatar: avatar.replace(/.v=2/, '') });
  await confirmUser();
  expect(shown()).toMatchObject({ name: 'Anna', avatar });
});

test('a phone asks again who is signed in once the cookies have changed, a browser while a page of strangers is open', async () => {
  const doubts = (cookies?: string) => {
    jest.mocked(readCookies).mockReturnValue(cookies);
    return isUserInDoubt();
  };
  tell({});
  await confirmUser();
  doubts('session=1');
  await confirmUser();
  expect([doubts('session=1'), doubts('session=2'), doubts()]).toEqual([false, true, false]);
  const close = watchPage();
  expect([doubts('session=1'), doubts()]).toEqual([false, true]);
  close();
  // The page may have done it right before it was closed.
  expect(doubts()).toBe(true);
  await checkUser();
  expect(doubts()).toBe(false);
});
