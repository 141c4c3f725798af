import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { getLoginLogList } from '@/api/session/get-login-log-list';
import type { IUserSessionListVo } from '@/api/session/user-session';
import { showAlert } from '@/device/alert';
import { queryKeys } from '@/shell/queries/query-keys';
import { LoginHistory } from '@/workspace/devices/login-history';
import { SignedInDevices } from '@/workspace/devices/signed-in-devices';

import { holdAnswers } from '../../demo-server/faults';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

beginOnDemoServer();

test('each of two devices shows that it is being signed out, even if the user has looked at another screen meanwhile', async () => {
  const { unmount } = render(<SignedInDevices />, { wrapper: CacheProvider });
  const signOut = { name: /^Sign out, / };
  const [first, second, ...others] = await screen.findAllByRole('button', signOut);
  const answer = holdAnswers({ method: 'DELETE', path: '/sessions/', times: 2 });
  for (const button of [first, second]) {
    fireEvent.press(button);
    const [, , answers] = jest.mocked(showAlert).mock.lastCall!;
    act(() => answers!.at(-1)!.onPress!());
  }
  const areBusy = () => expect(screen.getAllByRole('button', { ...signOut, busy: true })).toHaveLength(2);
  await waitFor(areBusy);
  unmount();
  render(<SignedInDevices />, { wrapper: CacheProvider });
  areBusy();
  answer();
  await waitFor(() => expect(screen.getAllByRole('button', signOut)).toHaveLength(others.length));
});

test('a press on "Load more" shows at once that more is loading, even while the list is read again', async () => {
  const [item] = (await getLoginLogList({ take: 1 })).data.items;
  cache.setQueryData(queryKeys.loginLogs, { pages: [{ items: [item], nextCursor: '1' }], pageParams: [''] });
  render(<LoginHistory />, { wrapper: CacheProvider });
  const answer = holdAnswers({ path: '/login-logs$' });
  act(() => void cache.invalidateQueries({ queryKey: queryKeys.loginLogs }));
  fireEvent.press(screen.getByRole('button', { name: 'Load more' }));
  const isBusy = () => screen.queryByRole('button', { name: 'Load more', busy: true }) !== null;
  expect(isBusy()).toBe(true);
  answer();
  await waitFor(() => expect(isBusy()).toBe(false));
});

test("a time that can't be read leaves no incomplete sentence", async () => {
  const session = { current: false, device: { type: 'desktop' as const }, ip: '203.0.113.1' };
  cache.setQueryData<IUserSessionListVo>(queryKeys.userSessions, [{ ...session, id: 'a', lastActiveTime: 'recently' }]);
  render(<SignedInDevices />, { wrapper: CacheProvider });
  expect(await screen.findByText('203.0.113.1')).toBeTruthy();
});
