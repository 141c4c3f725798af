import { renderRouter, screen } from 'expo-router/testing-library';

import { CollaboratorType, PrincipalType } from '@/api/space/collaborator-type';
import type { IUserCollaboratorItem } from '@/api/space/get-space-collaborator-list';
import { Role } from '@/core/access/role';
import { queryKeys } from '@/shell/queries/query-keys';
import { ChromeHost } from '@/ui/chrome/chrome-host';
import { BaseInviteRoute } from '@/workspace/people/invite-screen';

import { demoId } from '../../demo-server/demo-id';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

// The router's test kit has a stand-in for animations, which lacks much.
jest.mock('@/device/views/transition-view', () => jest.requireActual('@/device/views/transition-view.web'));
jest.mock('@/ui/segmented-control/segmented-control', () => ({ SegmentedControl: () => null }));

jest.mock('@/device/key-value-store');

beginOnDemoServer();

const Screen = () => (
  <CacheProvider>
    <ChromeHost>
      <BaseInviteRoute />
    </ChromeHost>
  </CacheProvider>
);

test('who has a role in a base and one in its space is listed with both', async () => {
  const baseId = demoId('bse', 1);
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
  renderRouter({ 'base/[baseId]/invite': Screen }, { initialUrl: `/base/${baseId}/invite` });
  expect(await screen.findAllByText('Jonas')).toHaveLength(2);
  expect(complaint.mock.calls.flat().join()).not.toContain('same key');
});
