import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';

import { CollaboratorType, PrincipalType } from '@/api/space/collaborator-type';
import type { IUserCollaboratorItem } from '@/api/space/get-space-collaborator-list';
import { Role } from '@/core/access/role';
import { queryKeys } from '@/shell/queries/query-keys';
import { BaseInviteRoute } from '@/workspace/people/invite-screen';
import { OrgInviteSection } from '@/workspace/people/org-invite-section';

import { demoId } from '../../demo-server/demo-id';
import { holdAnswers } from '../../demo-server/faults';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';
import { ScreenFrame } from '../screen-frame';

// The test library of the router replaces the animation library by a stand-in that lacks parts the client needs.
jest.mock('react-native-reanimated/mock', () => jest.requireActual('react-native-reanimated'));

beginOnDemoServer();

const baseId = demoId('bse', 1);

const openBase = () =>
  renderRouter(
    { _layout: ScreenFrame, 'base/[baseId]/invite': BaseInviteRoute },
    { initialUrl: `/base/${baseId}/invite` },
  );

test('when two people get new roles one after the other, both roles show at once', async () => {
  openBase();
  const answer = holdAnswers({ method: 'PATCH', path: '/collaborators', times: 2 });
  for (const role of ['Editor', 'Viewer']) {
    fireEvent.press(await screen.findByText(`${role} ⌄`));
    fireEvent.press(await screen.findByText('Commenter'));
  }
  await waitFor(() => expect(cache.isMutating()).toBe(2));
  expect(screen.getAllByText('Commenter ⌄')).toHaveLength(2);
  answer();
  await waitFor(() => expect(cache.isMutating()).toBe(0));
  expect(screen.getAllByText('Commenter ⌄')).toHaveLength(2);
});

test('two quick presses add a person only once', async () => {
  const onAdd = jest.fn(async () => {});
  const invitation = { role: Role.Viewer, roleLabel: 'Viewer', onPickRole: () => {}, adding: false, onAdd };
  render(<OrgInviteSection {...invitation} />, { wrapper: CacheProvider });
  fireEvent.press(await screen.findByText('Jonas Lindqvist'));
  const button = screen.getByRole('button', { name: /^Add/ });
  await act(async () => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  expect(onAdd).toHaveBeenCalledTimes(1);
});

test('a person with a role in a base and another one in its space is listed with both', async () => {
  const jonas = { userId: 'usrJonas', userName: 'Jonas', email: 'jonas@one.example', avatar: null, createdTime: '' };
  const grant = (resourceType: CollaboratorType, role: Role): IUserCollaboratorItem => ({
    ...jonas,
    type: PrincipalType.User,
    resourceType,
    role,
  });
  const collaborators = [grant(CollaboratorType.Space, Role.Viewer), grant(CollaboratorType.Base, Role.Editor)];
  cache.setQueryData(queryKeys.collaborators(`base:${baseId}`, ''), { collaborators, total: 2 });

  const complaint = jest.spyOn(console, 'error').mockImplementation(() => {});
  openBase();
  expect(await screen.findAllByText('Jonas')).toHaveLength(2);
  expect(complaint.mock.calls.flat().join()).not.toContain('same key');
  complaint.mockRestore();
});
