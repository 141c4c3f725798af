import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';

import { apiClient } from '@/api/api-client';
import { showAlert } from '@/device/alert';
import { BasePickerSheet } from '@/new-chat/base-picker-sheet';

import { addFault } from '../../demo-server/faults';
import { bases, spaces } from '../../demo-server/workspace';
import { beginOnDemoServer, CacheProvider } from '../demo-client';

const [company, , design] = spaces;

beginOnDemoServer();

function Picker({ spaceId, onPick }: { spaceId: string; onPick?: (name: string) => void }) {
  const [open, setOpen] = useState(true);
  return (
    <BasePickerSheet
      visible={open}
      spaceId={spaceId}
      onClose={() => setOpen(false)}
      onPick={({ name }) => onPick?.(name)}
    />
  );
}

test('a base is picked only after the sheet has closed', async () => {
  const onPick = jest.fn();
  render(<Picker spaceId={company.id} onPick={onPick} />, { wrapper: CacheProvider });
  fireEvent.press(await screen.findByText('Customer onboarding'));
  expect(onPick).not.toHaveBeenCalled();
  await waitFor(() => expect(onPick.mock.calls).toEqual([['Customer onboarding']]));
  expect(screen.queryByText('Recent')).toBeNull();
});

test('a base can be made right here, even if the first attempt fails', async () => {
  const onPick = jest.fn();
  render(<Picker spaceId={company.id} onPick={onPick} />, { wrapper: CacheProvider });
  const create = await screen.findByRole('button', { name: 'New project' });
  addFault({ method: 'POST', path: '/base', status: 503 });
  fireEvent.press(create);
  await waitFor(() => expect(showAlert).toHaveBeenCalledWith('Something went wrong', 'The server is not available'));
  fireEvent.press(create);
  await waitFor(() => expect(onPick.mock.calls).toEqual([['New project']]));
  expect(bases.at(-1)).toMatchObject({ name: 'New project', spaceId: company.id });
});

test('a base can be picked even if the answer to its creation was lost', async () => {
  render(<Picker spaceId={company.id} />, { wrapper: CacheProvider });
  const create = await screen.findByRole('button', { name: 'New project' });
  const reach = apiClient.defaults.env!.fetch!;
  const reachUnheard = async (request: Request) => {
    const answer = await reach(request);
    if (request.method === 'POST') throw new TypeError('Network request failed');
    return answer;
  };
  apiClient.defaults.env = { fetch: reachUnheard as typeof fetch };
  fireEvent.press(create);
  await screen.findByText('New project');
});

test("people who may only read can't make a base, and a list that failed is read again", async () => {
  addFault({ path: `/space/${design.id}/base`, status: 503 });
  render(<Picker spaceId={design.id} />, { wrapper: CacheProvider });
  fireEvent.press(await screen.findByRole('button', { name: 'Retry' }));
  await screen.findByText('دليل العلامة التجارية');
  expect(screen.queryByRole('button', { name: 'New project' })).toBeNull();
});
