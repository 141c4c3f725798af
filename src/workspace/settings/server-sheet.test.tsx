import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { apiClient } from '@/api/api-client';
import type { IUserMeVo } from '@/api/auth/user-me';
import { showAlert } from '@/device/alert';
import { configureApiClient, onUnauthorized } from '@/shell/http-client';
import { initI18n } from '@/shell/i18n/i18n';
import { useSessionStore } from '@/shell/session/session-store';
import { dropSession } from '@/shell/session/signed-in-user';

import { ServerSheet } from './server-sheet';

jest.mock('@/device/auth-browser', () => ({}));

const OWN = 'https://own.example';
const answers: Record<string, { status: number; data: unknown; request?: object }> = {
  'https://other.example/api/admin/setting/public': { status: 200, data: {} },
  'http://nas.local/api/admin/setting/public': {
    status: 200,
    data: {},
    request: { responseURL: 'https://other.example/api/admin/setting/public' },
  },
  'https://router.example/api/admin/setting/public': { status: 401, data: '<html>Password, please</html>' },
  'https://typo.example/api/admin/setting/public': { status: 404, data: '' },
};

apiClient.defaults.adapter = async (config) => {
  const url = `${config.baseURL}${config.url}`;
  const answer = url.startsWith(OWN) ? { status: 200, data: {} } : answers[url];
  if (!answer) throw new Error('Network Error');
  const response = { ...answer, statusText: '', headers: {}, config };
  if (config.validateStatus!(answer.status)) return response;
  throw Object.assign(new Error('refused'), { response });
};

beforeAll(initI18n);

test.each([
  ['nobody.example', 'Cannot reach the server', OWN, 'signedIn'],
  ['router.example', expect.stringMatching(/^Enter a server address/), OWN, 'signedIn'],
  ['typo.example', expect.stringMatching(/^Enter a server address/), OWN, 'signedIn'],
  ['other.example', undefined, 'https://other.example', 'signedOut'],
  ['http://nas.local', undefined, 'https://other.example', 'signedOut'],
])('a signed-in user who moves to %s', async (address, message, serverUrl, status) => {
  jest.mocked(showAlert).mockClear();
  configureApiClient(OWN);
  const stop = onUnauthorized(dropSession);
  useSessionStore.setState({ serverUrl: OWN });
  useSessionStore.getState().setUser({ id: 'usrAnn' } as IUserMeVo);
  render(<ServerSheet visible onClose={() => {}} />);
  fireEvent.changeText(await screen.findByLabelText('Server URL'), address);
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(useSessionStore.getState()).toMatchObject({ serverUrl, status });
  expect(jest.mocked(showAlert).mock.lastCall?.[1]).toEqual(message);
  stop();
});
