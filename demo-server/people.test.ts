/*
 * Tests invitations, roles, sessions and account deletion by running the API client against an app
 * created for each test. The client sends one shared cookie header, so be decides who the next
 * calls are made as, while direct requests to the app pass their cookie themselves. Two users are
 * signed in before each test, and afterwards no problem may have been recorded.
 */
import { apiClient } from '@/api/api-client';
import { signin } from '@/api/auth/signin';
import { userMe } from '@/api/auth/user-me';
import { emailBaseInvitation } from '@/api/base/email-base-invitation';
import { getBaseAll } from '@/api/base/get-base-all';
import { getBaseCollaboratorList } from '@/api/base/get-base-collaborator-list';
import { updateBaseCollaborator } from '@/api/base/update-base-collaborator';
import { getLoginLogList } from '@/api/session/get-login-log-list';
import { getUserSessionList } from '@/api/session/get-user-session-list';
import { revokeOtherUserSessions } from '@/api/session/revoke-other-user-sessions';
import { PrincipalType } from '@/api/space/collaborator-type';
import { createSpaceInvitationLink } from '@/api/space/create-space-invitation-link';
import { deleteSpaceCollaborator } from '@/api/space/delete-space-collaborator';
import { getSpaceList } from '@/api/space/get-space-list';
import { Role } from '@/core/access/role';

import { createApp } from './app';
import { listSoleOwnerSpaces } from './auth/deletion';
import { connect } from './connect';
import { takeProblems } from './problems';
import { bases, spaces } from './workspace';

let app: ReturnType<typeof createApp>;
let mira: string;
let jonas: string;
/**
 * Changes the default of the shared client, so it holds for all later calls until the next be.
 */
const be = (cookie: string) => void (apiClient.defaults.headers.common.Cookie = cookie);

async function signInAs(email: string, password: string) {
  // Signs in without the cookie of whoever was active. It stays cleared afterwards, so callers
  // have to choose a user with be again.
  be('');
  const { headers } = await signin({ email, password });
  // Keeps only the name and value: a=b; Path=/ becomes a=b, the form that a Cookie header takes.
  return String(headers['set-cookie']).split(';')[0];
}

// The order matters: the sign-ins need the app, and the first user is chosen last because signInAs
// clears the cookie.
beforeEach(async () => {
  app = createApp('.');
  mira = await connect(app);
  jonas = await signInAs('Jonas@orvane.example', 'orvane-demo-2');
  be(mira);
});

afterEach(() => expect(takeProblems()).toEqual([]));

/**
 * The spaces and the bases that the current user sees, as two lists of lines such as Client 3:
 * viewer.
 */
const places = async () => [
  (await getSpaceList()).data.map(({ name, role }) => `${name}: ${role}`),
  (await getBaseAll()).data.map(({ name, role }) => `${name}: ${role}`),
];

test('an invited person sees the space or the base, with what their role allows', async () => {
  const spaceId = spaces.find(({ name }) => name === 'Mira’s space')!.id;
  const baseId = bases.find(({ name }) => name === 'Client 3')!.id;
  await emailBaseInvitation({
    baseId,
    emailBaseInvitationRo: { emails: ['jonas@orvane.example', 'new@one.example'], role: Role.Viewer },
  });
  const { data: link } = await createSpaceInvitationLink({
    spaceId,
    createSpaceInvitationLinkRo: { role: Role.Editor },
  });

  be(jonas);
  // Joining takes a POST, as the GET of an invitation link only shows the form.
  await app.request(link.inviteUrl, { method: 'POST', headers: { Cookie: jonas } });
  const [jonasSpaces, jonasBases] = await places();
  expect(jonasSpaces).toContain('Mira’s space: editor');
  expect(jonasBases).toContain('Client 3: viewer');
  // The search still has to find all three, since each email contains an o; the invited address
  // without an account is listed, too.
  const { collaborators } = (await getBaseCollaboratorList(baseId, { search: 'o' })).data;
  expect(collaborators.map((one) => 'email' in one && one.email)).toEqual([
    'demo@orvane.example',
    'jonas@orvane.example',
    'new@one.example',
  ]);
  const promotion = {
    principalId: 'usrDemo000000000002',
    principalType: PrincipalType.User,
    role: Role.Creator,
  } as const;
  // The call is made as the invited viewer, whose role doesn't allow giving out a higher one.
  await expect(updateBaseCollaborator({ baseId, updateBaseCollaborateRo: promotion })).rejects.toMatchObject({
    status: 403,
  });
});

test("the last owner of a space can't be removed", async () => {
  const spaceId = spaces.find(({ name }) => name === 'Agency')!.id;
  const deleteSpaceCollaboratorRo = { principalId: 'usrDemo000000000001', principalType: PrincipalType.User };
  await expect(deleteSpaceCollaborator({ spaceId, deleteSpaceCollaboratorRo })).rejects.toMatchObject({ status: 403 });
});

test('one device signs out the others', async () => {
  // Gives the same account a second session, as if from another device.
  const other = await signInAs('demo@orvane.example', 'orvane-demo-1');
  be(mira);
  const { data: sessions } = await getUserSessionList();
  // The current session has to come first among the six, so that revoking the others ends five.
  expect([sessions.length, sessions.map(({ current }) => current).indexOf(true)]).toEqual([6, 0]);
  expect((await revokeOtherUserSessions()).data).toEqual({ revokedCount: 5 });
  be(other);
  await expect(userMe()).rejects.toMatchObject({ status: 401 });
  be(mira);
  const { items, nextCursor } = (await getLoginLogList({ take: 3 })).data;
  // The log keeps entries of ended sessions: among the latest three only the current one is
  // active. The cursor equals the three entries taken so far.
  expect([items.map(({ active }) => active), nextCursor]).toEqual([[false, true, false], '3']);
});

test('an account can only be deleted together with the spaces that it alone owns', async () => {
  const remove = async (...spaceIds: string[]) => {
    // Repeats the spaceIds field for each id, just as ticked checkboxes do.
    const body = new URLSearchParams([['confirm', 'DELETE'], ...spaceIds.map((id) => ['spaceIds', id])]);
    return app.request('/setting/account/delete', { method: 'POST', headers: { Cookie: mira }, body });
  };
  // Without any space chosen the deletion is refused, and the next call shows that account and
  // session are still there.
  expect(await (await remove()).text()).toContain('left without an owner');
  expect((await userMe()).data.name).toBe('Mira Okafor');

  // The ids are looked up at this point rather than written down, so the test doesn't depend on
  // which spaces the demo data holds.
  await remove(...listSoleOwnerSpaces('usrDemo000000000001').map(({ id }) => id));
  await expect(userMe()).rejects.toMatchObject({ status: 401 });
  // The old session ending is not enough: the login itself has to fail as well.
  await expect(signInAs('demo@orvane.example', 'orvane-demo-1')).rejects.toMatchObject({ status: 400 });
  be(jonas);
  // A base that the other user works in has to outlive the deletion, with their role unchanged.
  expect((await places())[1]).toContain('Customer onboarding: creator');
});
