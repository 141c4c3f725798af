import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AxiosError, type AxiosResponse } from 'axios';
import type { ReactElement } from 'react';

import { apiClient } from '@/api/api-client';
import { CredentialResourceType, CredentialType } from '@/api/credential/credential-type';
import { CredentialRequestCard } from '@/chat/gates/credential-request-card';
import { EnvVariablesSheet } from '@/composer/env/env-variables-sheet';
import { CredentialSheet } from '@/connectors/credential-sheet';
import { startStore } from '@/device/key-value-store';
import { onRequestFailed } from '@/shell/http-client';
import { initI18n } from '@/shell/i18n/i18n';
import { queryClient } from '@/shell/queries/query-client';
import { startQueryPersister } from '@/shell/queries/query-persister';
import { requestFailureProps } from '@/shell/telemetry/request-failure';
import { track } from '@/shell/telemetry/track';

import { withCache } from '../with-cache';

const mockEvents: unknown[] = [];
jest.mock('@/device/app-info', () => ({ buildValues: { analyticsKey: 'key' } }));
jest.mock('@/device/analytics', () => ({
  createAnalyticsClient: () => ({ capture: (...event: unknown[]) => void mockEvents.push(event) }),
}));

const SECRET = 'open sesame';
const time = '2026-01-01T00:00:00.000Z';
const stored = {
  id: 'sec1',
  key: 'MAIL_KEY',
  description: null,
  createdTime: time,
  lastModifiedTime: null,
  usages: [],
};
const answers: Record<string, unknown> = {
  'get /credential': { secrets: [], connections: [] },
  'get /credential/resource/app/app1': { grants: [], slots: [] },
  'post /credential/secret': { secret: stored },
  'get /env-variable': [],
  'get /user-integrations/composio/weather/auth-fields': {
    scheme: 'API_KEY',
    fields: [{ name: 'key', displayName: 'API key', description: '', required: true, isSecret: true }],
  },
};

let requests: { call: string; text: string }[];
let failures: AxiosError[];
const logged: unknown[][] = [];

beforeAll(() => {
  initI18n();
  for (const method of ['log', 'info', 'warn', 'error', 'debug'] as const) {
    jest.spyOn(console, method).mockImplementation((...line) => void logged.push(line));
  }
  onRequestFailed((failure) => track('api_request_failed', requestFailureProps(failure)));
  apiClient.defaults.adapter = async (config) => {
    const call = `${config.method} ${config.url}`;
    requests.push({ call, text: JSON.stringify([config.url, config.params, config.headers, config.data]) });
    const failure = config.method === 'post' && failures.shift();
    if (failure) throw Object.assign(failure, { config });
    return { status: 200, statusText: '', data: answers[call] ?? {}, headers: {}, config };
  };
});

/** Everything that is kept after the press, or that leaves the device on other ways, such as analytics and logs. */
const kept = () =>
  JSON.stringify([
    startStore.getKeys().map((key) => startStore.getItem(key)),
    queryClient
      .getQueryCache()
      .getAll()
      .map(({ queryKey, state }) => [queryKey, state]),
    queryClient
      .getMutationCache()
      .getAll()
      .map(({ state }) => state),
    mockEvents,
    logged.map((line) => line.map(String)),
  ]);

const wait = async (ms: number) => {
  for (let step = 0; step < 4; step++) await act(() => jest.advanceTimersByTimeAsync(ms / 4));
};

const request = {
  credentialType: CredentialType.Secret,
  resourceType: CredentialResourceType.App,
  resourceId: 'app1',
  alias: 'MAIL_KEY',
};
const weather = { slug: 'weather', name: 'Weather', source: 'composio', isConnected: false } as const;

test.each<[string, ReactElement, button: string, call: string]>([
  [
    'the agent asks for',
    <CredentialRequestCard key="card" gate={{ toolCallId: 't1', input: request }} onResolve={async () => {}} />,
    'Save & grant',
    'post /credential/secret',
  ],
  [
    'an outside service asks for',
    <CredentialSheet key="sheet" service={weather} onClose={() => {}} onConnected={() => {}} />,
    'Connect',
    'post /user-integrations/composio/weather/connect',
  ],
  [
    'the user leaves with the agent',
    <EnvVariablesSheet key="env" visible onClose={() => {}} />,
    'Save',
    'post /env-variable',
  ],
])('a secret that %s reaches the server, and nothing else has it', async (_, form, button, call) => {
  jest.useFakeTimers();
  requests = [];
  failures = [
    new AxiosError('Network Error', 'ERR_NETWORK'),
    new AxiosError('Busy', undefined, undefined, undefined, { status: 503, data: 'Busy' } as AxiosResponse),
  ];
  const stop = startQueryPersister();
  render(form, withCache(queryClient));
  await wait(1000);
  const fields = screen.getAllByDisplayValue('');
  fireEvent.changeText(fields[0], 'MAIL_KEY');
  fireEvent.changeText(fields.at(-1)!, SECRET);
  // After a failure the secret is only sent again when the user presses the button again.
  for (let press = 0; press < 3; press++) {
    fireEvent.press(screen.getByRole('button', { name: button }));
    await wait(8000);
  }

  expect(requests.filter(({ text }) => text.includes(SECRET)).map((one) => one.call)).toEqual([call, call, call]);
  expect(mockEvents).not.toEqual([]);
  expect(kept()).not.toContain(SECRET);
  stop();
  screen.unmount();
  jest.useRealTimers();
});
