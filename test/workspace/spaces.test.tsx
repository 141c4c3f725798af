import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { usePrefs } from '@/shell/prefs';
import { SpaceSwitcherSheet } from '@/workspace/spaces/space-switcher-sheet';

import { takeUp } from '../../demo-server/habits';
import { spaces } from '../../demo-server/workspace';
import { beginOnDemoServer, CacheProvider, press } from '../demo-client';

beginOnDemoServer();

test('the typed name of a new space stays when the sheet is closed, until the space has been made', async () => {
  const onSwitched = jest.fn();
  const sheet = (visible: boolean) => (
    <SpaceSwitcherSheet visible={visible} onClose={() => {}} onClosed={() => {}} onSwitched={onSwitched} />
  );
  const { rerender } = render(sheet(false), { wrapper: CacheProvider });
  const openForm = async () => {
    rerender(sheet(false));
    rerender(sheet(true));
    await press('New space');
    return screen.findByPlaceholderText('e.g. Marketing');
  };
  fireEvent.changeText(await openForm(), 'Fieldwork');
  expect((await openForm()).props.value).toBe('Fieldwork');
  await press('New space');
  await waitFor(() => expect(onSwitched).toHaveBeenCalledTimes(1));
  expect((await openForm()).props.value).toBe('');
});

test('a new space is the current one at once, although the server lists it a moment later', async () => {
  takeUp({ trailMs: 1000 });
  const onClose = jest.fn();
  render(<SpaceSwitcherSheet visible onClose={onClose} onClosed={() => {}} />, { wrapper: CacheProvider });
  await press('New space');
  fireEvent.changeText(await screen.findByPlaceholderText('e.g. Marketing'), 'Fieldwork');
  await press('New space');
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  await act(async () => {});
  expect(spaces.find(({ id }) => id === usePrefs.getState().currentSpaceId)?.name).toBe('Fieldwork');
});
