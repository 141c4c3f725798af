import { act, renderHook, waitFor } from '@testing-library/react-native';

import { apiClient } from '@/api/api-client';
import type { IUserMeVo } from '@/api/auth/user-me';
import { showAlert } from '@/device/alert';
import { initI18n } from '@/shell/i18n/i18n';
import { useSessionStore } from '@/shell/session/session-store';

import { useNotifySetting } from './use-notify-setting';

jest.mock('@/device/key-value-store');
jest.mock('@/device/alert', () => ({ showAlert: jest.fn() }));

const ann = { id: 'usrAnn', notifyMeta: { pushGate: true } } as IUserMeVo;
beforeAll(initI18n);

const session = () => useSessionStore.getState();

/** The server refuses the first that is said of `pushGate`, and tells how the settings stand there. */
function serve({ onRefusal = () => {}, reading = Promise.resolve() } = {}) {
  let refuses = true;
  apiClient.defaults.adapter = async (config) => {
    const answer = { status: 200, statusText: '', headers: {}, config };
    if (config.method === 'get') {
      await reading;
      return { ...answer, data: { ...ann, notifyMeta: { pushGate: false, email: false } } };
    }
    if (!refuses || !config.data.includes('pushGate')) return { ...answer, data: '' };
    refuses = false;
    onRefusal();
    throw Object.assign(new Error('refused'), { response: { ...answer, status: 500, data: { message: 'No' } } });
  };
}

test('a refused switch goes to where the server has it, and leaves the others alone', async () => {
  serve();
  session().setUser(ann);
  const { result } = renderHook(useNotifySetting);
  await act(async () => {
    await Promise.all([result.current('pushGate', false), result.current('email', true)]);
  });
  expect(session().user?.notifyMeta).toEqual({ pushGate: false, email: true });
  expect(showAlert).toHaveBeenCalledTimes(1);
});

test('a refusal that ended the session signs nobody in again', async () => {
  serve({ onRefusal: () => session().setUser(undefined) });
  session().setUser(ann);
  const { result } = renderHook(useNotifySetting);
  await act(() => result.current('pushGate', false));
  expect([session().status, jest.mocked(showAlert).mock.calls.length]).toEqual(['signedOut', 1]);
});

test('a late word of how the settings stood leaves alone what the user has chosen since', async () => {
  let tell = () => {};
  serve({ reading: new Promise((resolve) => (tell = resolve)) });
  session().setUser({ ...ann, notifyMeta: { pushGate: false } });
  const { result } = renderHook(useNotifySetting);
  const refused = result.current('pushGate', true);
  await waitFor(() => expect(showAlert).toHaveBeenCalled());
  await act(() => result.current('pushGate', true));
  tell();
  await act(() => refused);
  expect(session().user?.notifyMeta.pushGate).toBe(true);
});
