import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { reply } from '@/chat-core/demo/demo-part';
import type { ChatMessageMetadata } from '@/chat-core/messages/chat-message';
import { initI18n } from '@/shell/i18n/i18n';

import { CompletionSummary } from './completion-summary';

const message = (metadata: ChatMessageMetadata = {}) => reply({ id: 'm1', metadata });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/** A sheet comes and goes in several turns of the event loop. */
const settle = async () => {
  for (let turn = 0; turn < 3; turn++) await act(async () => jest.advanceTimersByTime(300));
};

beforeAll(initI18n);
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a reply without figures has no summary', () => {
  render(<CompletionSummary message={message({ usage: { credit: 0 } })} />);
  expect(screen.toJSON()).toBeNull();
});

test("without details, the time can't be pressed", () => {
  render(<CompletionSummary message={message({ timeCost: 1520 })} />);
  expect(screen.getByText('1.5s')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});

test('a bad reply asks what was wrong', async () => {
  const onFeedback = jest.fn(async () => false);
  render(<CompletionSummary message={message()} onFeedback={onFeedback} />);

  press('Bad reply');
  await settle();
  press('Cancel');
  await settle();
  expect(onFeedback).not.toHaveBeenCalled();

  press('Bad reply');
  await settle();
  fireEvent.changeText(screen.getByPlaceholderText(/Optional/), ' too long ');
  press('Submit');
  expect(screen.getByRole('button', { name: 'Bad reply' })).toBeSelected();
  await settle();
  expect(onFeedback.mock.calls).toEqual([['m1', 'thumbsDown', 'too long']]);
  // The feedback was not saved, so the button is as before.
  expect(screen.getByRole('button', { name: 'Bad reply' })).not.toBeSelected();
});
