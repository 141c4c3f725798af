import type { IUserMeVo } from '@/api/auth/user-me';
import { dropSession, leaveSession, rememberUser } from '@/shell/session/signed-in-user';

import { keptDraft, useChatBarStore } from './chat-bar-store';

jest.mock('@/device/key-value-store');

test.each([
  ['waits for them when the session has ended by itself', dropSession, 'usrAnn', 'Who owes us money?'],
  ['is not shown to another one', dropSession, 'usrBen', undefined],
  ['goes when they sign out', leaveSession, 'usrAnn', undefined],
])('what a user has typed into the bar %s', (_, end, nextId, left) => {
  rememberUser({ id: 'usrAnn' } as IUserMeVo);
  useChatBarStore.getState().setDraft('bse1', { text: 'Who owes us money?' });
  end();
  expect(keptDraft('bse1')).toBeUndefined();
  rememberUser({ id: nextId } as IUserMeVo);
  expect(keptDraft('bse1')?.text).toBe(left);
});
