import { act, renderHook, waitFor } from '@testing-library/react-native';

import { PinType } from '@/api/pin/pin-type';
import { createComposerDraft } from '@/composer/drafts/composer-draft';
import { Role } from '@/core/access/role';
import { useBase } from '@/data/bases/use-base';
import { useSpaceBases } from '@/data/bases/use-space-bases';
import { useRecentRows } from '@/data/chats/use-recent-chats';
import type { HomeModel } from '@/home/model/home-model';
import { useHomeModel } from '@/home/model/use-home-model';
import { useChosenBase } from '@/new-chat/use-chosen-base';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';

import { createApp } from '../../demo-server/app';
import { addChat } from '../../demo-server/chat/chats';
import { connect } from '../../demo-server/connect';
import { addFault } from '../../demo-server/faults';
import { addPin } from '../../demo-server/pin/pins';
import { NEW_LOGIN, users } from '../../demo-server/users';
import { addBase, addSpace, bases, spaces } from '../../demo-server/workspace';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  useNavigationContainerRef: () => ({ getRootState: () => undefined }),
}));

const guest = users.find(({ me }) => me.email === NEW_LOGIN.email)!.me.id;
const find = (name: string) => bases.find((base) => base.name === name)!;
const ownSpace = () => spaces.find(({ roles }) => roles[guest] === Role.Owner)!;

/** Somebody with an empty space, who was invited to two projects of different hosts. */
beginOnDemoServer(async () => {
  await connect(createApp('.'), NEW_LOGIN);
  usePrefs.setState({ currentSpaceId: undefined, lastBaseId: undefined, homeFilter: 'all' });
  find('Trade fair 2027').roles[guest] = Role.Editor;
  find('Reading list').roles[guest] = Role.Viewer;
});

const SHARED = ['Reading list', 'Trade fair 2027'];

async function openHome() {
  const { result } = renderHook(() => useHomeModel(400), { wrapper: CacheProvider });
  await waitFor(() => expect([cache.isFetching(), result.current.isLoading]).toEqual([0, false]));
  const names = ({ groups }: Pick<HomeModel, 'groups'> = result.current) => groups.map(({ base }) => base.name);
  return { home: result, names };
}

test('projects that were shared alone follow those of the space in each tab, until the user is taken out of them', async () => {
  addChat({ baseId: find('Trade fair 2027').id, createdBy: guest, name: 'Stand' });
  addBase({ name: 'Own', spaceId: ownSpace().id, createdBy: guest });
  const { home, names } = await openHome();
  const { apps, routines } = home.current;
  expect([names(), names(apps), names(routines)]).toEqual(Array(3).fill(['Own', ...SHARED]));
  await waitFor(() => expect(home.current.groups[2].chats).toMatchObject([{ name: 'Stand' }]));

  delete find('Trade fair 2027').roles[guest];
  addChat({ baseId: find('Reading list').id, createdBy: guest, name: 'Novels' });
  await act(() => home.current.onRefresh());
  expect(names()).toEqual(['Own', 'Reading list']);
  expect(home.current.groups[1].chats).toMatchObject([{ name: 'Novels' }]);
});

test("they don't take the place of the user's own projects when these can't be read", async () => {
  addFault({ path: '/home', status: 503, times: 3 });
  const { home, names } = await openHome();
  expect(home.current).toMatchObject({ groups: [], error: { status: 503 } });
  await act(() => home.current.onRefresh());
  expect(names()).toEqual(SHARED);
});

test('whoever has no space at all has them, and the chats that are pinned there', async () => {
  ownSpace().roles = {};
  const { id } = addChat({ baseId: find('Reading list').id, createdBy: guest, name: 'Novels' });
  addPin({ userId: guest, type: PinType.Chat, id });
  const { home, names } = await openHome();
  expect(names()).toEqual(SHARED);
  await waitFor(() => expect(home.current.pinned).toMatchObject([{ id }]));
  const { result: latest } = renderHook(() => useRecentRows(home.current.recentSpaceId), { wrapper: CacheProvider });
  await waitFor(() => expect(latest.current).toMatchObject([{ id }]));
});

test('a search suggests chats of shared projects beside those of the space, unless the user has projects in another one', async () => {
  const own = ownSpace().id;
  addBase({ name: 'Own', spaceId: own, createdBy: guest });
  const { home } = await openHome();
  expect(home.current).toMatchObject({ spaceId: own, recentSpaceId: '' });
  addBase({ name: 'Other', spaceId: addSpace('Second', { [guest]: Role.Owner }).id, createdBy: guest });
  await act(() => cache.invalidateQueries());
  await waitFor(() => expect(home.current).toMatchObject({ spaceId: own, recentSpaceId: own }));
});

test('a project that the user was just invited to is on the home once they have looked at it', async () => {
  const { names } = await openHome();
  const { id, roles } = find('Customer onboarding');
  roles[guest] = Role.Commenter;
  renderHook(() => useBase(id), { wrapper: CacheProvider });
  await waitFor(() => expect(names()).toContain('Customer onboarding'));
});

test('a project that the user was taken out of leaves the home as soon as its chats are refused', async () => {
  const { names } = await openHome();
  delete find('Trade fair 2027').roles[guest];
  await act(() => cache.refetchQueries({ queryKey: queryKeys.chatHistoryAll, type: 'active' }));
  await waitFor(() => expect(names()).toEqual(['Reading list']));
});

/** The project that a new chat is for, and those that can be picked. */
async function beginChat(askedId?: string) {
  const draft = createComposerDraft();
  const useChoice = () => {
    const { base, spaceId } = useChosenBase(draft, askedId);
    const { bases: own, shared } = useSpaceBases(spaceId);
    return { base: base?.name, choices: [...own, ...shared].map(({ name }) => name).sort() };
  };
  const { result } = renderHook(useChoice, { wrapper: CacheProvider });
  await waitFor(() => expect([cache.isFetching(), result.current.base]).toEqual([0, expect.anything()]));
  return result.current;
}

test('a new chat is for the last of them only where the space has none of its own, but any can be picked', async () => {
  const fair = find('Trade fair 2027');
  usePrefs.setState({ lastBaseId: fair.id });
  expect(await beginChat()).toEqual({ base: fair.name, choices: SHARED });

  cache.clear();
  addBase({ name: 'Own', spaceId: ownSpace().id, createdBy: guest });
  const choices = ['Own', ...SHARED];
  expect(await beginChat()).toEqual({ base: 'Own', choices });
  expect(await beginChat(fair.id)).toEqual({ base: fair.name, choices });
});

test('what was written for a project that is lost goes to no other company by itself', async () => {
  const fair = find('Trade fair 2027');
  const draft = createComposerDraft();
  draft.setState({ text: 'Plan the stand', projectId: fair.id });
  const { result } = renderHook(() => useChosenBase(draft), { wrapper: CacheProvider });
  await waitFor(() => expect(result.current.base?.name).toBe(fair.name));
  delete fair.roles[guest];
  await act(() => cache.invalidateQueries());
  await waitFor(() => expect(result.current).toMatchObject({ base: undefined, isMissing: true }));
});

test('in an empty space, a new chat is for no other company if the user has projects elsewhere', async () => {
  usePrefs.setState({ currentSpaceId: ownSpace().id });
  addBase({ name: 'Own', spaceId: addSpace('Second', { [guest]: Role.Owner }).id, createdBy: guest });
  const draft = createComposerDraft();
  const { result } = renderHook(() => useChosenBase(draft), { wrapper: CacheProvider });
  await waitFor(() => expect([cache.isFetching(), result.current.isMissing]).toEqual([0, true]));
});
