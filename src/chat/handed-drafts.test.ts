import { useSessionStore } from '@/shell/session/session-store';
import { dropSession, leaveSession } from '@/shell/session/signed-in-user';

import { dropHandedDraft, handDraft, handedDraft } from './handed-drafts';

const signIn = (id: string) => useSessionStore.getState().setUser({ id } as never);

test.each([
  ['waits for its user when the session ends by itself', dropSession, 'usrAnn', 'Find 5 shops'],
  ['is not said by another one', dropSession, 'usrBen', undefined],
  ['goes when its user signs out', leaveSession, 'usrAnn', undefined],
  ['is said once', () => dropHandedDraft('cht1'), 'usrAnn', undefined],
])('a text that was handed to a chat %s', (_, end, nextId, left) => {
  signIn('usrAnn');
  handDraft('cht1', 'Find 5 shops');
  end();
  signIn(nextId);
  expect(handedDraft('cht1')).toBe(left);
});
