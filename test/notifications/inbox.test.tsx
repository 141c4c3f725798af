import { act, renderHook, waitFor } from '@testing-library/react-native';

import { apiClient } from '@/api/api-client';
import { NotificationStatesEnum } from '@/core/realtime/notification';
import { useReadAllNotifications } from '@/notifications/inbox/use-notification-actions';
import { useNotifications } from '@/notifications/inbox/use-notifications';

import { createApp } from '../../demo-server/app';
import { connect } from '../../demo-server/connect';
import { beginOnDemoServer, CacheProvider } from '../demo-client';

const server = createApp('.');

beginOnDemoServer(async () => connect(server));

test('notifications that were read leave the list, also when the answer to that gets lost', async () => {
  const use = () => ({ list: useNotifications(NotificationStatesEnum.Unread), readAll: useReadAllNotifications() });
  const { result } = renderHook(use, { wrapper: CacheProvider });
  const count = () => result.current.list.data?.pages.flatMap(({ notifications }) => notifications).length;
  await waitFor(() => expect(count()).toBeGreaterThan(0));
  const loseOne = async (request: Request) => {
    const answer = await server.fetch(request);
    if (request.url.endsWith('/read-all')) throw new TypeError('fetch failed');
    return answer;
  };
  Object.assign(apiClient.defaults, { env: { fetch: loseOne } });
  act(() => result.current.readAll.mutate());
  await waitFor(() => expect(count()).toBe(0));
});
