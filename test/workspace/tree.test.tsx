import { QueryObserver } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';

import { apiClient } from '@/api/api-client';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { createBaseNode } from '@/api/base-node/create-base-node';
import { moveBaseNode } from '@/api/base-node/move-base-node';
import { HttpError } from '@/core/http-error';
import { useBaseTables } from '@/data/bases/use-base-tables';
import { useBaseTree } from '@/data/bases/use-base-tree';
import { type AlertButton, showAlert } from '@/device/alert';
import { withoutIsolates } from '@/device/text-direction';
import { queryKeys } from '@/shell/queries/query-keys';
import { useSessionStore } from '@/shell/session/session-store';
import { BaseTree } from '@/workspace/tree/base-tree';
import { CreateNodeSheet } from '@/workspace/tree/create-node-sheet';

import { demoId } from '../../demo-server/demo-id';
import { addFault, holdAnswers } from '../../demo-server/faults';
import { users } from '../../demo-server/users';
import { nodes } from '../../demo-server/workspace';
import { beginOnDemoServer, cache, CacheProvider, press } from '../demo-client';

const baseId = demoId('bse', 1);

beginOnDemoServer();

// A check of the element itself would have to print it when it fails, which takes seconds and all memory. So only whether it
// is there is compared.
const isShown = (name: string) => screen.queryByRole('button', { name }) !== null;
const made = (name: string) => nodes.filter(({ resourceMeta }) => resourceMeta.name === name);

function Tree() {
  const { data } = useBaseTree(baseId);
  return data ? <BaseTree {...data} baseId={baseId} canEdit onSelect={() => {}} /> : null;
}

test('a node that is being moved stays where it is and can do nothing else, until the server has answered', async () => {
  const state = () => [isShown('Welcome mail'), isShown('Actions for "Welcome mail"')];
  render(<Tree />, { wrapper: CacheProvider });
  await press('Actions for "Welcome mail"');
  await press('Move to…');
  const refuse = holdAnswers({ path: '/move$', status: 503 });
  await press('Customers');
  await waitFor(() => expect(state()).toEqual([true, false]));
  refuse();
  await waitFor(() => expect(state()).toEqual([true, true]));
  expect(showAlert).toHaveBeenCalledWith(expect.anything(), 'The server is not available');

  await press('Actions for "Welcome mail"');
  await press('Move to…');
  await press('Customers');
  await waitFor(() => expect(state()).toEqual([false, false]));
});

test('a node that was changed is free again once the tree shows it, however long the home is being read', async () => {
  let homeReads = 0;
  const queryFn = () => (homeReads++ ? new Promise(() => {}) : []);
  const leaveHome = new QueryObserver(cache, { queryKey: queryKeys.spaceHome('spc', 'all'), queryFn }).subscribe(
    () => {},
  );
  render(<Tree />, { wrapper: CacheProvider });
  await press('Actions for "Board figures"');
  await press('Duplicate');
  await press('Duplicate');
  await screen.findByRole('button', { name: 'Actions for "Board figures copy"' });
  await screen.findByRole('button', { name: 'Actions for "Board figures"' });
  expect(homeReads).toBe(2);
  leaveHome();
});

test('a node is deleted once the user has agreed, though a proxy would not wait for the answer', async () => {
  const { response: answers } = apiClient.interceptors;
  const proxy = answers.use((answer) => {
    if (answer.config.method === 'delete') throw new HttpError('Gateway timeout', 504);
    return answer;
  });
  render(<Tree />, { wrapper: CacheProvider });
  await press('Actions for "Board figures"');
  await press('Delete');
  const buttons = jest.mocked(showAlert).mock.calls[0][2] as AlertButton[];
  expect(made('Board figures')).toHaveLength(1);
  act(() => buttons[1].onPress!());
  await waitFor(() => expect([isShown('Rename'), isShown('Board figures')]).toEqual([false, false]));
  expect(made('Board figures')).toEqual([]);
  answers.eject(proxy);
});

test('before a folder is deleted, the user learns what a colleague has moved into it, unless that is read too late', async () => {
  const summary = made('Morning summary')[0];
  const askToDelete = async () => {
    await press('Delete');
    return jest.mocked(showAlert).mock.lastCall![1];
  };
  const question = 'Delete "Customers"? It goes to the trash.';
  render(<Tree />, { wrapper: CacheProvider });
  await screen.findByText('Morning summary');
  await moveBaseNode(baseId, summary.id, { parentId: made('Customers')[0].id });
  const answer = holdAnswers({ path: '/node/tree$' });
  await press('Actions for "Customers"');
  expect(withoutIsolates((await askToDelete())!)).toBe(question);
  answer();
  await waitFor(() => expect(isShown('Morning summary')).toBe(false));
  expect(withoutIsolates((await askToDelete())!)).toBe(`${question}\n\nMorning summary`);

  // The folder is closed, so its new content does not show in the tree either.
  await press('Close');
  await press('Actions for "Customers"');
  expect(await askToDelete()).toContain('Morning summary');
  await press('Close');
  await press('Customers');
  await press('Actions for "Customers"');
  expect(await askToDelete()).not.toContain('Morning summary');
  await press('Customers');
});

test('in the question, each name is one line, however long a colleague has made it', async () => {
  const parentId = made('Customers')[0].id;
  render(<Tree />, { wrapper: CacheProvider });
  await screen.findByText('Board figures');
  const name = `Import\n\nNothing else${'.'.repeat(5000)}`;
  await createBaseNode(baseId, { resourceType: BaseNodeResourceType.Workflow, name, parentId });
  await press('Actions for "Customers"');
  await waitFor(async () => {
    await press('Delete');
    expect(jest.mocked(showAlert).mock.lastCall![1]).toMatch(/\n\nImport Nothing else\.+…\.+$/);
  });
  expect(jest.mocked(showAlert).mock.lastCall![1]!.length).toBeLessThan(200);
});

test('nothing can be moved into a folder that is being deleted', async () => {
  const places = () => screen.getAllByRole('button', { name: 'Customers' }).length;
  render(<Tree />, { wrapper: CacheProvider });
  await press('Actions for "Customers"');
  await press('Delete');
  const answer = holdAnswers({ method: 'DELETE', path: '/node/' });
  act(() => (jest.mocked(showAlert).mock.calls[0][2] as AlertButton[])[1].onPress!());
  await press('Actions for "Welcome mail"');
  await press('Move to…');
  await waitFor(() => expect([isShown('Root'), places()]).toEqual([true, 1]));
  answer();
});

test('a node has no menu while it is being copied, so nobody asks for a second copy', async () => {
  const hasMenu = () => isShown('Actions for "Board figures"');
  render(<Tree />, { wrapper: CacheProvider });
  await press('Actions for "Board figures"');
  await press('Duplicate');
  const answer = holdAnswers({ path: '/duplicate$' });
  await press('Duplicate');
  await waitFor(() => expect(hasMenu()).toBe(false));
  answer();
  await waitFor(() => expect([hasMenu(), isShown('Board figures copy')]).toEqual([true, true]));
});

test('a node that somebody else has already deleted leaves the tree when the user tries to copy it', async () => {
  render(<Tree />, { wrapper: CacheProvider });
  await press('Actions for "Board figures"');
  nodes.splice(nodes.indexOf(made('Board figures')[0]), 1);
  await press('Duplicate');
  await press('Duplicate');
  await waitFor(() => expect(isShown('Board figures')).toBe(false));
  expect(showAlert).toHaveBeenCalledWith(expect.anything(), 'Node not found');
});

test('a new name shows wherever the node is named', async () => {
  const Choice = () => useBaseTables(baseId).data?.map(({ id, name }) => <Text key={id}>{`Choose ${name}`}</Text>);
  const screens = (
    <>
      <Tree />
      <Choice />
    </>
  );
  render(screens, { wrapper: CacheProvider });
  await screen.findByText('Choose Companies');
  await press('Customers');
  await press('Actions for "Companies"');
  await press('Rename');
  fireEvent.changeText(await screen.findByDisplayValue('Companies'), 'Journeys');
  await press('Save');
  await screen.findByText('Choose Journeys');
});

test('a name that the server refused is there for the next attempt, unless the user gives it up', async () => {
  useSessionStore.getState().setUser(users[0].me);
  render(<Tree />, { wrapper: CacheProvider });
  const beginRename = async () => {
    await press('Actions for "Welcome mail"');
    await press('Rename');
  };
  await beginRename();
  fireEvent.changeText(await screen.findByDisplayValue('Welcome mail'), 'Greetings');
  addFault({ method: 'PUT', path: '/node/', status: 503 });
  await press('Save');
  await waitFor(() => expect(showAlert).toHaveBeenCalled());
  await beginRename();
  await screen.findByDisplayValue('Greetings');
  await press('Cancel');
  await press('Rename');
  fireEvent.changeText(await screen.findByDisplayValue('Welcome mail'), 'Greetings');
  await press('Save');
  await screen.findByText('Greetings');
  expect(made('Greetings')).toHaveLength(1);
});

test('two presses make one table even on a slow server, and the table opens unless the user has left', async () => {
  const onCreated = jest.fn();
  function Sheet() {
    const [visible, setVisible] = useState(true);
    const sheet = { baseId, visible, existingNames: [], onClose: () => setVisible(false), onImport: () => {} };
    return <CreateNodeSheet {...sheet} onCreated={onCreated} />;
  }
  addFault({ path: '/node$', delayMs: 100, times: 2 });
  const { unmount } = render(<Sheet />, { wrapper: CacheProvider });
  const table = await screen.findByRole('button', { name: /^Blank table/ });
  fireEvent.press(table);
  fireEvent.press(table);
  await waitFor(() => expect(onCreated).toHaveBeenCalledTimes(1));
  expect(made('New table')).toHaveLength(1);
  unmount();

  render(<Sheet />, { wrapper: CacheProvider });
  // Found before the request is made: finding a button takes longer than the answer of the server.
  const close = await screen.findByRole('button', { name: 'Close' });
  await press(/^Blank table/);
  fireEvent.press(close);
  await waitFor(() => expect(made('New table')).toHaveLength(2));
  expect(onCreated).toHaveBeenCalledTimes(1);
});
