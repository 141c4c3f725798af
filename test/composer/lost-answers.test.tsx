import { act, renderHook, waitFor } from '@testing-library/react-native';

import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { findService } from '@/chat-core/connectors/connectable-service';
import { useEnvVariables } from '@/composer/env/use-env-variables';
import { useConnectableServices } from '@/connectors/connectable-services';
import { useConnectService } from '@/connectors/use-connect-service';
import { useSessionStore } from '@/shell/session/session-store';

import { addFault } from '../../demo-server/faults';
import { connectAccount } from '../../demo-server/user-integration/accounts';
import { users } from '../../demo-server/users';
import { beginOnDemoServer, CacheProvider } from '../demo-client';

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

test('a secret that was saved for the agent is listed even if the answer to that was lost', async () => {
  const { result } = renderHook(() => useEnvVariables(), { wrapper: CacheProvider });
  await waitFor(() => expect(result.current.list.data).toEqual([]));
  addFault({ method: 'POST', path: '/env-variable$', afterEvents: 0 });
  await act(() => expect(result.current.upsert({ key: 'MAIL_KEY', value: 'x' })).rejects.toThrow());
  await waitFor(() => expect(result.current.list.data).toMatchObject([{ key: 'MAIL_KEY' }]));
});
