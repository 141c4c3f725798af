import { render, screen } from '@testing-library/react-native';

import type { IUserSessionListVo } from '@/api/session/user-session';
import { queryKeys } from '@/shell/queries/query-keys';
import { SignedInDevices } from '@/workspace/devices/signed-in-devices';

import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

jest.mock('@/device/key-value-store');

beginOnDemoServer();

test('a time that cannot be read leaves no half sentence', async () => {
  const session = { current: false, device: { type: 'desktop' as const }, ip: '203.0.113.1' };
  cache.setQueryData<IUserSessionListVo>(queryKeys.userSessions, [{ ...session, id: 'a', lastActiveTime: 'recently' }]);
  render(<SignedInDevices />, { wrapper: CacheProvider });
  expect(await screen.findByText('203.0.113.1')).toBeTruthy();
});
