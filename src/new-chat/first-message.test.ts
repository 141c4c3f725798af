import { readDraft } from '@/composer/drafts/drafts';
import { useSessionStore } from '@/shell/session/session-store';
import { dropSession, leaveSession } from '@/shell/session/signed-in-user';

import { keepWhile, takeFirstMessage } from './first-message';

jest.mock('@/device/key-value-store');

const signIn = () => useSessionStore.getState().setUser({ id: 'usrAnn' } as never);

/** What the next new chat begins with. */
function comeBack() {
  signIn();
  return takeFirstMessage()?.text;
}

const fail = () => Promise.reject(new Error('No network'));
const place = async (onPlaced: () => void) => onPlaced();
const placeAndLoseSession = async (onPlaced: () => void) => {
  onPlaced();
  dropSession();
};

test.each<[string, Parameters<typeof keepWhile>[1], boolean, string | undefined]>([
  ['has a chat', place, true, undefined],
  ['has a chat, though the user has left', place, false, undefined],
  ['came back to its composer', fail, true, undefined],
  ['found its composer gone', fail, false, 'Find 5 shops'],
  ['lost its session', async () => dropSession(), false, 'Find 5 shops'],
  ['lost its session behind its chat', placeAndLoseSession, false, 'Find 5 shops'],
  ['was left by a user who signed out', async () => leaveSession(), false, undefined],
])('a first message that %s', async (_, make, isHere, expected) => {
  signIn();
  await keepWhile('Find 5 shops', make, () => isHere).catch(() => {});
  expect(comeBack()).toBe(expected);
  expect(comeBack()).toBeUndefined();
});

test('while its chat is made, a first message is stored, and shows nowhere else', async () => {
  signIn();
  const make = async () => {
    expect(readDraft('usrAnn', 'new')?.text).toBe('Find 5 shops');
    expect(takeFirstMessage()).toBeUndefined();
  };
  await keepWhile('Find 5 shops', make, () => true);
});
