import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { SpaceSwitcherSheet } from '@/workspace/spaces/space-switcher-sheet';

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
