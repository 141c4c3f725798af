import type { AxiosResponse } from 'axios';

import { apiClient } from '@/api/api-client';

import { initI18n } from '../i18n/i18n';
import { usePrefs } from '../prefs';
import { bootstrapSession, restoreSession } from './bootstrap-session';
import { sessionActions } from './session-actions';
import './session-requests';
import { useSessionStore } from './session-store';

jest.mock('@/device/key-value-store');

const ann = { id: 'usrAnn' };
const state = () => [useSessionStore.getState().status, useSessionStore.getState().user?.id];
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);

let answer: (data: unknown) => void;

beforeAll(initI18n);

beforeEach(() => {
  jest.useFakeTimers();
  apiClient.defaults.adapter = (config) =>
    new Promise((resolve) => {
      answer = (data) => resolve({ status: 200, statusText: '', data, headers: {}, config } as AxiosResponse);
    });
  usePrefs.getState().forgetAccount();
  useSessionStore.getState().setBootstrapError(undefined);
  restoreSession();
});

test('who waits for a silent server learns of it, and may leave without being called back', async () => {
  void bootstrapSession(() => false);
  await wait(4000);
  expect(state()).toEqual(['loading', undefined]);
  await wait(2000);
  expect(state()).toEqual(['unreachable', undefined]);
  void sessionActions.retryBootstrap();
  expect(state()).toEqual(['unreachable', undefined]);
  await wait(0);
  sessionActions.dismissToLogin();
  answer(ann);
  await wait(0);
  expect(state()).toEqual(['signedOut', undefined]);
});

test('an answer that comes late still signs in', async () => {
  void bootstrapSession(() => false);
  await wait(6000);
  answer(ann);
  await wait(0);
  expect(state()).toEqual(['signedIn', 'usrAnn']);
});

test('signing out from a silent server fails soon, and the user stays', async () => {
  useSessionStore.getState().setUser(ann as never);
  const failure = sessionActions.signOut().catch(({ message }) => message);
  await wait(20_000);
  expect(await failure).toBe('Cannot reach the server');
  expect(state()).toEqual(['signedIn', 'usrAnn']);
});
