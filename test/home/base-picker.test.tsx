import { notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { type PropsWithChildren, useState } from 'react';

import { showAlert } from '@/device/alert';
import { BasePickerSheet } from '@/new-chat/base-picker-sheet';
import { initI18n } from '@/shell/i18n/i18n';

import { createApp } from '../../demo-server/app';
import { connect } from '../../demo-server/connect';
import { addFault, clearFaults } from '../../demo-server/faults';
import { takeProblems } from '../../demo-server/problems';
import { bases, spaces } from '../../demo-server/workspace';

jest.mock('@/device/key-value-store');
jest.mock('@/device/alert', () => ({ showAlert: jest.fn() }));

const [company, , design] = spaces;

let cache: QueryClient;
beforeAll(async () => {
  initI18n();
  notifyManager.setNotifyFunction((notify) => act(notify));
  await connect(createApp('dist/web'));
});
beforeEach(() => {
  cache = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  clearFaults();
});
afterEach(() => {
  cache.clear();
  expect(takeProblems()).toEqual([]);
});

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={cache}>{children}</QueryClientProvider>
);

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

test('a base is picked once the sheet is gone', async () => {
  const onPick = jest.fn();
  render(<Picker spaceId={company.id} onPick={onPick} />, { wrapper });
  fireEvent.press(await screen.findByText('Customer onboarding'));
  expect(onPick).not.toHaveBeenCalled();
  await waitFor(() => expect(onPick.mock.calls).toEqual([['Customer onboarding']]));
  expect(screen.queryByText('Recent')).toBeNull();
});

test('a base can be made on the spot, at the second attempt too', async () => {
  const onPick = jest.fn();
  render(<Picker spaceId={company.id} onPick={onPick} />, { wrapper });
  const create = await screen.findByRole('button', { name: 'New project' });
  addFault({ method: 'POST', path: '/base', status: 503 });
  fireEvent.press(create);
  await waitFor(() => expect(showAlert).toHaveBeenCalledWith('Something went wrong', 'The server is not available'));
  fireEvent.press(create);
  await waitFor(() => expect(onPick.mock.calls).toEqual([['New project']]));
  expect(bases.at(-1)).toMatchObject({ name: 'New project', spaceId: company.id });
});

test('no base can be made by people who only look on, and a list that failed is read again', async () => {
  addFault({ path: `/space/${design.id}/base`, status: 503 });
  render(<Picker spaceId={design.id} />, { wrapper });
  fireEvent.press(await screen.findByRole('button', { name: 'Retry' }));
  await screen.findByText('دليل العلامة التجارية');
  expect(screen.queryByRole('button', { name: 'New project' })).toBeNull();
});
