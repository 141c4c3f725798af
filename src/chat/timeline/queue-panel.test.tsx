import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { text, userMessage } from '@/chat-core/demo/demo-part';
import type { ChatPart } from '@/chat-core/messages/chat-message';
import { queuedRowToItem } from '@/chat-core/queue/queued-item';
import { initI18n } from '@/shell/i18n/i18n';

import { QueuePanel } from './queue-panel';

beforeAll(initI18n);

const item = (id: string, ...parts: ChatPart[]) => queuedRowToItem(userMessage(id, text(id), ...parts));

function show(items: ReturnType<typeof item>[]) {
  const actions = { onRemove: jest.fn(), onEdit: jest.fn(), onSteer: jest.fn(), onResume: jest.fn() };
  render(<QueuePanel items={items} paused={false} steerEnabled {...actions} />);
  return actions;
}

const steers = () => screen.getAllByRole('button', { name: /^Steer/ });

test('only one message at a time can be steered, and after a failure the buttons can be used again', async () => {
  const { onSteer } = show([item('One'), item('Two')]);
  let fail = (_reason: Error) => {};
  onSteer.mockReturnValue(new Promise((_, reject) => (fail = reject)));
  fireEvent.press(steers()[0]);
  fireEvent.press(steers()[1]);
  expect(onSteer.mock.calls).toEqual([['One']]);
  await act(async () => fail(new Error('gone')));
  expect(steers()[1]).toBeEnabled();
});

test('only messages that consist of text alone can be steered, and none while it is being sent', () => {
  const selections: ChatPart = { type: 'data-selections', data: { selections: [] } };
  show([item('One', selections), { ...item('Two'), sending: true }]);
  expect(steers()).toHaveLength(1);
  for (const button of [...steers(), ...screen.getAllByRole('button', { name: /queue|Edit/ }).slice(-2)]) {
    expect(button).toBeDisabled();
  }
});

test('chips are shown by their names, without characters that change the direction of the text', () => {
  show([item('Look at @tbl[Leads\u202e](id:tbl1)')]);
  expect(screen.getByText('Look at Leads')).toBeTruthy();
});

test.each([
  [false, 'Queue paused because you interrupted'],
  // A colleague may have stopped the reply.
  [true, 'Paused'],
])('a paused queue in a chat of several people (%s) says "%s"', (shared, words) => {
  const actions = { onRemove: jest.fn(), onSteer: jest.fn(), onResume: jest.fn() };
  render(<QueuePanel items={[item('One')]} paused steerEnabled={false} shared={shared} {...actions} />);
  expect(screen.getByText(`· ${words}`)).toBeTruthy();
});
