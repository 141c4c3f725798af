import { act, fireEvent, render, screen } from '@testing-library/react-native';

import type { WebPageProps } from '@/device/views/web-page';
import { initI18n } from '@/shell/i18n/i18n';

import { WelcomeTour } from './welcome-tour';
import { WelcomeTourReplayScreen } from './welcome-tour-replay-screen';

jest.mock('@/device/views/web-page', () => ({ WebPage: jest.fn(() => null) }));
const mockRouter = { canGoBack: () => true, back: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));

const { WebPage: webPage } = jest.requireMock<{ WebPage: jest.Mock }>('@/device/views/web-page');
const page = () => webPage.mock.lastCall[0] as WebPageProps;
const post = (message: object) => act(() => page().onMessage?.(JSON.stringify(message), ''));

beforeAll(initI18n);

test('when the system has ended the page, it opens again at the same card, and the user can close it if it stays silent', () => {
  jest.useFakeTimers();
  const onGiveUp = jest.fn();
  render(<WelcomeTour finalAction="signIn" onComplete={jest.fn()} onGiveUp={onGiveUp} />);
  post({ type: 'ready' });
  post({ type: 'settled', card: 2, seen: [0, 1, 2] });
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull();

  act(() => page().onGone?.());
  expect(page().source).toMatchObject({ html: expect.stringContaining('"card":2,"seen":[0,1,2]') });
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(onGiveUp).toHaveBeenCalled();
  jest.useRealTimers();
});

test('two quick presses on the last button close only the tour, and not the screen below it', () => {
  render(<WelcomeTourReplayScreen />);
  post({ type: 'complete' });
  post({ type: 'complete' });
  expect(mockRouter.back).toHaveBeenCalledTimes(1);
});
