import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { initI18n } from '@/shell/i18n/i18n';

import { AssistantHeader } from './assistant-header';
import { CompactionRow } from './compaction-row';
import { ErrorBanner } from './error-banner';
import { RecoveryRow } from './recovery-row';
import type { ChatRecovery } from '../session/session-state';

beforeAll(initI18n);

test.each([
  [{ title: '', description: '' }, 'Something went wrong', true],
  [{ title: '', description: 'No answer', retryable: true }, 'Something went wrong · No answer', true],
  [{ title: 'No credits', description: '', retryable: false }, 'No credits', false],
])('the banner of %j', (error, text, retryable) => {
  const onRetry = jest.fn();
  render(<ErrorBanner error={error} onRetry={onRetry} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  screen.queryAllByRole('button', { name: 'Retry' }).forEach((link) => fireEvent.press(link));
  expect(onRetry).toHaveBeenCalledTimes(retryable ? 1 : 0);
  screen.rerender(<ErrorBanner error={error} />);
  expect(screen.queryByRole('button')).toBeNull();
});

test.each([
  [{}, false, 'Connection lost, reconnecting…'],
  [{}, true, 'Recovering the live reply…'],
  [{ attempt: 1 }, true, 'Retrying (2/10)…'],
  [{ attempt: 3, visible: false }, true, 'Retries paused until the app is back in front.'],
  [{ attempt: 10, visible: false, giveUp: true }, false, 'Automatic reconnect failed.'],
])('the recovery of a reply with the retries %j, while a reply runs: %s', (state, active, text) => {
  const retryNow = jest.fn();
  const retry = { attempt: 0, maxAttempts: 10, visible: true, giveUp: false, retryNow, ...state };
  render(<RecoveryRow recovery={{ active, reconnecting: true, retry } as unknown as ChatRecovery} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  screen.queryAllByRole('button', { name: 'Retry' }).forEach((button) => fireEvent.press(button));
  expect(retryNow).toHaveBeenCalledTimes(retry.giveUp ? 1 : 0);
});

test.each([
  [undefined, 'Context compacted'],
  [{ trigger: 'manual' as const }, 'Context compacted manually'],
  [{ trigger: 'manual' as const, errorMessage: 'Out of memory' }, 'Context compaction failed'],
  [{ status: 'compacting' as const }, 'Compacting context…'],
])('a compaction with %j', (data, label) => {
  render(<CompactionRow data={data} />);
  expect(screen.getByLabelText(label)).toBeOnTheScreen();
  screen.rerender(<CompactionRow data={{ ...data, status: 'aborted' }} />);
  expect(screen.toJSON()).toBeNull();
});

test('the header counts the seconds while the user waits, and shows none afterwards', () => {
  jest.useFakeTimers({ now: 100_000 });
  render(<AssistantHeader loading />);
  expect(screen.queryByText(/\ds/)).toBeNull();
  act(() => jest.advanceTimersByTime(2000));
  expect(screen.getByText('2s')).toBeOnTheScreen();
  screen.rerender(<AssistantHeader loading startedAt={97_000} />);
  expect(screen.getByText('5s')).toBeOnTheScreen();
  screen.rerender(<AssistantHeader startedAt={97_000} />);
  expect(screen.queryByText(/\ds/)).toBeNull();
  // The user comes back to the chat.
  act(() => jest.advanceTimersByTime(10_000));
  screen.rerender(<AssistantHeader loading startedAt={97_000} />);
  expect(screen.getByText('15s')).toBeOnTheScreen();
  jest.useRealTimers();
});
