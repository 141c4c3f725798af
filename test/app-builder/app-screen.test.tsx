import { renderRouter, screen } from 'expo-router/testing-library';

import { AppScreen } from '@/app-builder/screen/app-screen';
import { appQuery } from '@/data/bases/app-query';

import { demoId } from '../../demo-server/demo-id';
import { beginOnDemoServer, cache } from '../demo-client';
import { ScreenFrame } from '../screen-frame';

jest.mock('react-native-reanimated/mock', () => jest.requireActual('react-native-reanimated'));
jest.mock('@/device/views/web-page', () => ({ WebPage: () => null }));

beginOnDemoServer();

test('an app that was deleted elsewhere is told to be gone, whatever the device still knows of it', async () => {
  const [baseId, appId] = [demoId('bse', 1), demoId('app', 9)];
  const read = appQuery(baseId, appId);
  cache.setQueryData(read.queryKey, { name: 'Shop' } as never, { updatedAt: 1 });
  await expect(cache.fetchQuery(read)).rejects.toThrow();
  renderRouter(
    { _layout: ScreenFrame, 'base/[baseId]/app/[appId]': AppScreen },
    { initialUrl: `/base/${baseId}/app/${appId}` },
  );
  await screen.findByText(/App not found/);
});
