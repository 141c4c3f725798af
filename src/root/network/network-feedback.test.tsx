import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { initI18n } from '@/shell/i18n/i18n';
import { useNetworkStore } from '@/shell/network/network-store';

import { NetworkFeedback } from './network-feedback';

const OFFLINE = 'Connection lost. Please check your network.';

let mockPath = '/';
jest.mock('expo-router', () => ({ usePathname: () => mockPath }));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const notices = () => screen.queryAllByRole('alert').map(({ props }) => props['aria-label']);
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** What the device does when a notice is first drawn. */
function layOut() {
  for (const notice of screen.queryAllByRole('alert'))
    fireEvent(notice, 'layout', { nativeEvent: { layout: { y: 0, height: 40 } } });
}

beforeAll(initI18n);

beforeEach(() => {
  jest.useFakeTimers();
  render(<NetworkFeedback />);
});

test.each(['press', 'accessibilityAction'])(
  'an offline notice that the user closes (%s) comes back on the next page, and disappears when the network is back',
  (way) => {
    act(() => useNetworkStore.getState().setOffline(true));
    layOut();
    expect(notices()).toEqual([OFFLINE]);
    wait(600);
    fireEvent(screen.getByRole('alert'), way, { nativeEvent: {} });
    wait(1000);
    expect(notices()).toEqual([]);
    mockPath = `/${way}`;
    screen.rerender(<NetworkFeedback />);
    expect(notices()).toEqual([OFFLINE]);
    act(() => useNetworkStore.getState().setOffline(false));
    wait(1000);
    expect(notices()).toEqual([]);
  },
);

test('a newer notice replaces the older one, and stays for its full time', () => {
  const { showSendNotice, clearSendNotice } = useNetworkStore.getState();
  act(() => showSendNotice('Not sent'));
  const { id } = useNetworkStore.getState().sendNotice!;
  layOut();
  wait(2000);
  act(() => showSendNotice('Chat deleted', 'success'));
  layOut();
  act(() => clearSendNotice(id));
  wait(2900);
  expect(notices()).toEqual(['Chat deleted']);
  wait(100);
  wait(1000);
  expect(notices()).toEqual([]);
  expect(useNetworkStore.getState().sendNotice).toBeUndefined();
});
