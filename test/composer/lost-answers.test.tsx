import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';

import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { findService } from '@/chat-core/connectors/connectable-service';
import { useEnvVariables } from '@/composer/env/use-env-variables';
import { composioToolkitsQuery, useConnectableServices } from '@/connectors/connectable-services';
import { CredentialSheet } from '@/connectors/credential-sheet';
import { useConnectService } from '@/connectors/use-connect-service';
import { useSessionStore } from '@/shell/session/session-store';

import { addFault } from '../../demo-server/faults';
import { takeUp } from '../../demo-server/habits';
import { connectAccount, listAccounts } from '../../demo-server/user-integration/accounts';
import { users } from '../../demo-server/users';
import { beginOnDemoServer, cache, CacheProvider, press } from '../demo-client';

jest.mock('@/device/auth-browser', () => ({ getAppUrl: (path: string) => `orvane://${path}` }));

beginOnDemoServer();

test('a service shows as connected even if the answer to the connection was lost', async () => {
  useSessionStore.setState({ serverUrl: 'https://orvane.example' });
  const use = () => ({ ...useConnectableServices(true), ...useConnectService() });
  const { result } = renderHook(use, { wrapper: CacheProvider });
  const github = () => findService(result.current.services, 'github');
  await waitFor(() => expect(github()?.isConnected).toBe(false));

  addFault({ path: '/composio/sync$', afterEvents: 0 });
  const { id: userId } = users[0].me;
  const visit = async () => {
    connectAccount({ userId, service: 'github', source: IntegrationSource.Composio, name: 'Mira' });
    return undefined;
  };
  await act(async () => {
    const connecting = result.current.connect(github()!, undefined, { visit, close: () => {} });
    await expect(connecting).rejects.toMatchObject({ status: 0 });
  });
  await waitFor(() => expect(github()?.isConnected).toBe(true));
});

const weather = { slug: 'weather_archive', name: 'Weather Archive', source: 'composio', isConnected: false } as const;

test.each([
  ['the user need not try again', false],
  ['and the line is away for longer, trying again connects no second one', true],
])('when the answer to an account connected with a key is lost, %s', async (_title, isLineAway) => {
  // The server lists the new account only later.
  takeUp({ trailMs: 1500 });
  await cache.fetchQuery(composioToolkitsQuery);
  const onConnected = jest.fn();
  render(<CredentialSheet service={weather} onClose={() => {}} onConnected={onConnected} />, {
    wrapper: CacheProvider,
  });
  fireEvent.changeText(await screen.findByDisplayValue(''), 'open sesame');
  addFault({ method: 'POST', path: '/connect$', afterEvents: 0 });
  if (isLineAway) addFault({ path: '/composio/toolkits$', status: 503 });
  await press('Connect');
  if (isLineAway) {
    await screen.findByText(/^The server/);
    await press('Connect');
  }
  await waitFor(() => expect(onConnected).toHaveBeenCalled());
  const [account, ...others] = listAccounts(users[0].me.id);
  expect([onConnected.mock.calls, others]).toEqual([[[weather, account.id]], []]);
});

test('a secret that was saved for the agent is listed even if the answer to that was lost', async () => {
  const { result } = renderHook(() => useEnvVariables(), { wrapper: CacheProvider });
  await waitFor(() => expect(result.current.list.data).toEqual([]));
  addFault({ method: 'POST', path: '/env-variable$', afterEvents: 0 });
  await act(() => expect(result.current.upsert({ key: 'MAIL_KEY', value: 'x' })).rejects.toThrow());
  await waitFor(() => expect(result.current.list.data).toMatchObject([{ key: 'MAIL_KEY' }]));
});
