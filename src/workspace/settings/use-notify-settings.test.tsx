import { act, renderHook, waitFor } from '@testing-library/react-native';

import { apiClient } from '@/api/api-client';
import type { IUserMeVo } from '@/api/auth/user-me';
import { showAlert } from '@/device/alert';
import { initI18n } from '@/shell/i18n/i18n';
import { useSessionStore } from '@/shell/session/session-store';

import { useNotifySettings } from './use-notify-settings';

beforeAll(initI18n);
beforeEach(() => jest.clearAllMocks());

const session = () => useSessionStore.getState();

/**
 * Answers as the server. The first change of a setting ends as `first` does, and all others succeed. Gives the settings that
 * the server has stored.
 */
function serve(first: () => Promise<unknown>) {
  const settings: IUserMeVo['notifyMeta'] = { pushGate: true, pushResult: true, email: false };
  const me = () => ({ id: 'usrAnn', name: 'Ann', email: 'ann@one.example', notifyMeta: { ...settings } }) as IUserMeVo;
  let changes = 0;
  apiClient.defaults.adapter = async (config) => {
    const answer = { status: 200, statusText: '', headers: {}, config };
    if (config.method === 'get') return { ...answer, data: me() };
    if (!changes++) await first();
    Object.assign(settings, JSON.parse(config.data));
    return { ...answer, data: '' };
  };
  session().setUser(me());
  return settings;
}

const refused = async () => {
  throw Object.assign(new Error('refused'), { response: { status: 500, data: { message: 'No' } } });
};

test('the last press on a switch counts, on the screen and on the server, even if the first one arrives later', async () => {
  const settings = serve(() => new Promise((resolve) => setTimeout(resolve, 50)));
  const { result } = renderHook(useNotifySettings);
  await act(async () => {
    const changes = [result.current.change('email', true), result.current.change('email', false)];
    await Promise.all(changes);
  });
  expect([settings.email, result.current.email]).toEqual([false, false]);
});

test('a refused switch goes back to the state on the server, and the other switches stay as they are', async () => {
  const settings = serve(async () => {
    settings.pushGate = false;
    return refused();
  });
  const { result } = renderHook(useNotifySettings);
  await act(async () => {
    await Promise.all([result.current.change('pushResult', false), result.current.change('email', true)]);
  });
  expect(result.current).toMatchObject({ pushResult: true, email: true });
  expect(showAlert).toHaveBeenCalledTimes(1);
});

test('a refusal does not take back a newer choice, and is not reported if there is one', async () => {
  serve(refused);
  const { result } = renderHook(useNotifySettings);
  await act(async () => {
    await Promise.all([true, false, true].map((value) => result.current.change('email', value)));
  });
  expect(result.current.email).toBe(true);
  expect(showAlert).not.toHaveBeenCalled();
});

test('a refusal that has ended the session does not sign the user in again', async () => {
  serve(async () => {
    session().setUser(undefined);
    return refused();
  });
  const { result } = renderHook(useNotifySettings);
  await act(() => result.current.change('email', true));
  await waitFor(() => expect(session().status).toBe('signedOut'));
  expect(showAlert).not.toHaveBeenCalled();
});
