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

test('one message at a time is steered, and a failure frees the buttons again', async () => {
  const { onSteer } = show([item('One'), item('Two')]);
  let fail = (_reason: Error) => {};
  onSteer.mockReturnValue(new Promise((_, reject) => (fail = reject)));
  fireEvent.press(steers()[0]);
  fireEvent.press(steers()[1]);
  expect(onSteer.mock.calls).toEqual([['One']]);
  await act(async () => fail(new Error('gone')));
  expect(steers()[1]).toBeEnabled();
});

test('only plain messages can be steered, and one that is on its way is left alone', () => {
  const selections: ChatPart = { type: 'data-selections', data: { selections: [] } };
  show([item('One', selections), { ...item('Two'), sending: true }]);
  expect(steers()).toHaveLength(1);
  for (const button of [...steers(), ...screen.getAllByRole('button', { name: /queue|Edit/ }).slice(-2)]) {
    expect(button).toBeDisabled();
  }
});

test('chips show by their names, in the order of their letters', () => {
  show([item('Look at @tbl[Leads\u202e](id:tbl1)')]);
  expect(screen.getByText('Look at Leads')).toBeTruthy();
});
