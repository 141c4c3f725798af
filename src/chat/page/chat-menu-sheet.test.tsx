import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Modal, Text } from 'react-native';

import { type AlertButton, showAlert } from '@/device/alert';
import { initI18n } from '@/shell/i18n/i18n';

import { ChatMenuSheet } from './chat-menu-sheet';

const alerts = () => jest.mocked(showAlert).mock.calls;

/** A sheet comes and goes in several turns of the event loop. */
const settle = async () => {
  for (let turn = 0; turn < 3; turn++) await act(async () => jest.advanceTimersByTime(300));
};
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeAll(initI18n);
beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(showAlert).mockClear();
});
afterEach(() => jest.useRealTimers());

const done = async () => {};
const actions = { onRename: done, onTogglePin: done, onArchive: done, onDelete: done };

function Menu(props: Partial<ComponentProps<typeof ChatMenuSheet>>) {
  const [open, setOpen] = useState(true);
  return (
    <>
      <Text onPress={() => setOpen(true)}>Open</Text>
      <ChatMenuSheet {...actions} visible={open} name="Plan" onClose={() => setOpen(false)} {...props} />
    </>
  );
}

async function openMenu(props: Parameters<typeof Menu>[0] = {}) {
  render(<Menu {...props} />);
  await settle();
}

test.each([
  ['a chat', {}, ['Pin', 'Rename', 'Archive', 'Delete']],
  ['a pinned app', { isApp: true, pinned: true }, ['Unpin', 'Delete']],
  ['a chat of somebody else', { canManage: false }, ['Pin']],
  ['a chat that just began', { onTogglePin: undefined, onArchive: undefined }, ['Rename', 'Delete']],
])('the menu of %s', async (_, props, rows) => {
  await openMenu(props);
  const all = ['Pin', 'Unpin', 'Rename', 'Archive', 'Delete'];
  expect(all.filter((name) => screen.queryByRole('button', { name }))).toEqual(rows);
});

test('a new name is saved without the blanks around it', async () => {
  const onRename = jest.fn(done);
  await openMenu({ onRename });
  press('Rename');
  await settle();
  const field = screen.getByPlaceholderText('Chat name');
  for (const text of [' ', ' Plan ']) {
    fireEvent.changeText(field, text);
    expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
    fireEvent(field, 'submitEditing');
  }
  fireEvent.changeText(field, ' Plan B ');
  press('Save');
  await settle();
  expect(onRename.mock.calls).toEqual([['Plan B']]);
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();

  fireEvent.press(screen.getByText('Open'));
  await settle();
  expect(screen.getByRole('button', { name: 'Rename' })).toBeTruthy();
});

test('a chat is deleted after a confirmation; a failure is told, and the menu stays', async () => {
  const onDelete = jest.fn(() => Promise.reject(new Error('Not now')));
  await openMenu({ onDelete });
  press('Delete');
  expect(onDelete).not.toHaveBeenCalled();
  const [title, , [cancel, confirm]] = alerts()[0] as [string, string, AlertButton[]];
  expect([title, cancel.style, confirm.style]).toEqual(['Delete chat', 'cancel', 'destructive']);

  await act(async () => confirm.onPress?.());
  expect(alerts()[1]).toEqual(['Something went wrong', 'Not now']);
  press('Delete');
  expect(alerts()).toHaveLength(3);
});

test('a slow action runs only once, and does not close the menu when the user has opened it again', async () => {
  let finish = () => {};
  const onArchive = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  await openMenu({ onArchive });
  press('Archive');
  press('Archive');
  expect(onArchive).toHaveBeenCalledTimes(1);

  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  await settle();
  fireEvent.press(screen.getByText('Open'));
  await settle();
  finish();
  await settle();
  press('Archive');
  expect(onArchive).toHaveBeenCalledTimes(2);
});
