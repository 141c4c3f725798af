import { dehydrate } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { useReorderBases } from '@/data/bases/use-reorder-bases';
import { useChatActions } from '@/data/chats/use-chat-actions';
import { useChatHistory } from '@/data/chats/use-chat-history';
import { useMarkChatRead } from '@/data/chats/use-mark-chat-read';
import { usePinnedChats } from '@/data/chats/use-pinned-chats';
import { useRecentRows } from '@/data/chats/use-recent-chats';
import { useReorderChat } from '@/data/chats/use-reorder-chat';
import { useHomeTab } from '@/data/lists/use-home-tab';
import { useCurrentSpace } from '@/data/use-current-space';
import { useNetworkStore } from '@/shell/network/network-store';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';
import { persistOptions } from '@/shell/queries/query-persister';

import { createApp } from '../../demo-server/app';
import { toChatItem } from '../../demo-server/chat/chat-item';
import { addChat, getChat, listChats } from '../../demo-server/chat/chats';
import { post } from '../../demo-server/chat/conversation';
import { connect } from '../../demo-server/connect';
import { addFault, clearFaults, holdAnswers } from '../../demo-server/faults';
import { users } from '../../demo-server/users';
import { addBase, bases, spaces } from '../../demo-server/workspace';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

const [company, hiring, design] = spaces;
const [onboarding, stock, pipeline] = bases;
const restricted = bases.find(({ spaceId }) => spaceId === design.id)!;
const createdBy = users[0].me.id;
const NOTHING_PINNED = new Set<string>();

/** The requests for the chats of a single base: their limits and offsets. */
let historyQueries: string[] = [];
/** While this promise is pending, the answer to a request for the home does not arrive. */
let homeArrives: Promise<void> | undefined;

beginOnDemoServer(async () => {
  historyQueries = [];
  const server = createApp('.');
  const serve = server.fetch;
  await connect(
    Object.assign(server, {
      fetch: async (request: Request) => {
        const { pathname, searchParams } = new URL(request.url);
        if (pathname.endsWith('/chat/history')) {
          historyQueries.push(`${searchParams.get('limit')} from ${searchParams.get('offset') ?? 0}`);
        }
        const answer = await serve(request);
        if (pathname.endsWith('/home')) await homeArrives;
        return answer;
      },
    }),
  );
  // The base that was shared with the user alone shows in every space.
  bases.find(({ name }) => name === 'Trade fair 2027')!.roles = {};
  for (let age = 0; age < 120; age += 1) {
    const createdTime = new Date(Date.now() - age * 1000).toISOString();
    addChat({ baseId: onboarding.id, createdBy, createdTime, name: `${age} seconds old` });
  }
});

const pause = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));

async function openTab(spaceId: string, tab: Parameters<typeof useHomeTab>[1] = 'all') {
  const { result, unmount } = renderHook(() => useHomeTab(spaceId, tab, NOTHING_PINNED), { wrapper: CacheProvider });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  const group = (baseId: string) => result.current.groups.find(({ base }) => base.id === baseId)!;
  const count = (baseId = onboarding.id) => group(baseId).chats.length;
  const press = (action: () => unknown) => act(async () => void (await action()));
  return { tab: result, group, count, press, unmount };
}

test.each<[string, () => unknown]>([
  ['the home', () => useHomeTab(hiring.id, 'all', NOTHING_PINNED).groups.length],
  ['the latest chats', () => useRecentRows(hiring.id).length],
])('a reading that brings nothing new does not draw %s again', async (_, useCount) => {
  addChat({ baseId: pipeline.id, createdBy, name: 'Interviews' });
  const draw = jest.fn(useCount);
  const { result } = renderHook(draw, { wrapper: CacheProvider });
  await waitFor(() => expect(result.current).toBeGreaterThan(0));
  await pause();
  draw.mockClear();
  await act(() => cache.refetchQueries());
  await pause();
  expect(draw).not.toHaveBeenCalled();
});

test('the more requests the home takes, the less often it is read again while a chat works', async () => {
  const created = Array.from({ length: 30 }, (_, index) =>
    addBase({ name: `Project ${index}`, spaceId: hiring.id, createdBy }),
  );
  const chat = addChat({ baseId: created[0].id, createdBy, name: 'At work' });
  const message = { id: 'prompt', parts: [{ type: 'text', text: 'Ask me a question' }] };
  void post(chat, { message, userId: createdBy, isSteering: false, isRegeneration: false }).cancel();
  const { tab } = await openTab(hiring.id);
  const query = cache.getQueryCache().find<any>({ queryKey: queryKeys.spaceHome(hiring.id, 'all') })!;
  const interval = () => (query.observers[0].options.refetchInterval as (of: typeof query) => number | false)(query);
  expect(interval()).toBe(5000);
  act(() => tab.current.fetchNext());
  await waitFor(() => expect(tab.current.loadedPages).toBe(2));
  expect(interval()).toBe(10_000);
});

test('a base shows more chats step by step, and the first few again after a refresh', async () => {
  const { tab, count, press } = await openTab(company.id);
  expect(count()).toBe(3);
  await press(() => tab.current.expand(onboarding.id));
  await waitFor(() => expect(count()).toBe(23));
  await press(() => tab.current.expand(onboarding.id));
  await waitFor(() => expect(count()).toBe(43));
  expect(historyQueries).toEqual(['23 from 0', '43 from 0']);

  await press(() => tab.current.refresh());
  await waitFor(() => expect(count()).toBe(3));
});

test.each(['all', 'routines'] as const)(
  'while more rows of a base load in "%s", those on screen stay as new',
  async (name) => {
    const { tab, group, press } = await openTab(company.id, name);
    const [row] = group(onboarding.id).chats;
    const old = { ...row, state: 'running' as const };
    const key = name === 'all' ? queryKeys.chatHistory : queryKeys.routineRuns;
    cache.setQueryData(key(onboarding.id), { chats: [old], total: 99 });
    const answer = holdAnswers({ path: '/chat/history' });
    const state = () => group(onboarding.id).chats.find(({ id }) => id === row.id)?.state;
    await press(() => tab.current.expand(onboarding.id));
    expect([group(onboarding.id).loadingMore, state()]).toEqual([true, row.state]);
    answer();
    await waitFor(() => expect(group(onboarding.id).loadingMore).toBe(false));
  },
);

test('a search reads all chats of a base, in portions that the server allows, and its results are not stored', async () => {
  const { tab, group, count, press } = await openTab(company.id);
  await press(() => tab.current.expand(onboarding.id));
  await waitFor(() => expect(count()).toBe(23));
  const { total } = group(onboarding.id);
  expect(total).toBeGreaterThan(150);
  historyQueries = [];
  let end = () => {};
  await press(() => void (end = tab.current.beginSearch()));
  await waitFor(() => expect(count()).toBe(total));
  expect([...new Set(historyQueries)]).toEqual(['100 from 0', '100 from 100']);
  expect(dehydrate(cache, persistOptions.dehydrateOptions).queries.map(({ queryKey }) => queryKey)).not.toContainEqual(
    expect.arrayContaining(['search']),
  );

  await press(() => end());
  expect(count()).toBe(23);
  historyQueries = [];
  await press(() => cache.invalidateQueries({ queryKey: queryKeys.chatHistory(onboarding.id) }));
  expect(historyQueries).toEqual(['23 from 0']);
});

test('an open chat is found however old it is, and at once if a list has it', async () => {
  const old = listChats().find(({ name }) => name === '110 seconds old')!;
  const open = () => {
    const { result } = renderHook(() => useChatHistory(onboarding.id, old.id), { wrapper: CacheProvider });
    return () => result.current.data?.chats.find(({ id }) => id === old.id)?.name;
  };
  const name = open();
  await waitFor(() => expect(name()).toBe('110 seconds old'));

  const recent = toChatItem(old, createdBy);
  cache.clear();
  cache.setQueryData(queryKeys.recentChats(company.id), { pages: [{ list: [recent], total: 1 }], pageParams: [0] });
  expect(open()()).toBe('110 seconds old');
});

test("a chat's screen does not take away rows that the home has read, and the home can still load more", async () => {
  const { tab, count, press } = await openTab(company.id);
  await press(() => tab.current.expand(onboarding.id));
  await waitFor(() => expect(count()).toBe(23));
  const chat = listChats().find(({ name }) => name === '25 seconds old')!;
  const screen = renderHook(() => useChatHistory(onboarding.id, chat.id), { wrapper: CacheProvider });
  await waitFor(() => expect(screen.result.current.data?.chats.some(({ id }) => id === chat.id)).toBe(true));

  await press(() => cache.invalidateQueries({ queryKey: queryKeys.chatHistory(onboarding.id), exact: true }));
  expect(count()).toBe(23);
  screen.rerender({});
  await press(() => tab.current.expand(onboarding.id));
  await waitFor(() => expect(count()).toBe(43));
});

test('a base whose chats the answer for the home leaves out is read on its own, and again after a failure', async () => {
  const answer = holdAnswers({ path: `${restricted.id}/chat/history`, status: 503 });
  const { tab, group, press } = await openTab(design.id);
  expect(group(restricted.id).isLoading).toBe(true);
  answer();
  await waitFor(() => expect(group(restricted.id)).toMatchObject({ isLoading: false, failed: true, chats: [] }));

  addChat({ baseId: restricted.id, createdBy, name: 'Logo' });
  await press(() => tab.current.expand(restricted.id));
  await waitFor(() => expect(group(restricted.id)).toMatchObject({ isLoading: false, chats: [{ name: 'Logo' }] }));

  addChat({ baseId: restricted.id, createdBy, name: 'Colours' });
  await press(() => tab.current.refresh());
  await waitFor(() => expect(group(restricted.id).chats).toHaveLength(2));
});

test('a run that is deleted leaves the list of its base, too', async () => {
  const { group, count, press, tab } = await openTab(company.id, 'routines');
  await press(() => tab.current.expand(onboarding.id));
  await waitFor(() => expect(group(onboarding.id).loadingMore).toBe(false));
  const before = count();
  const { remove } = renderHook(() => useChatActions(), { wrapper: CacheProvider }).result.current;
  const [{ id: chatId }] = group(onboarding.id).chats;
  await press(() => remove.mutateAsync({ baseId: onboarding.id, chatId }));
  await waitFor(() => expect(count()).toBe(before - 1));
});

test('a home that could not be read says so, and not that it is empty', async () => {
  addFault({ path: '/home', status: 503 });
  const { tab, press } = await openTab(company.id, 'apps');
  expect(tab.current).toMatchObject({ groups: [], hasMore: false, error: { status: 503 } });
  await press(() => tab.current.refresh());
  expect(tab.current).toMatchObject({ error: null, loadedPages: 1 });
});

test('a base or a chat that the user moves is in its new place at once, and goes back when the server refuses', async () => {
  const { tab, group } = await openTab(company.id);
  const { current: moves } = renderHook(() => ({ base: useReorderBases(), chat: useReorderChat() }), {
    wrapper: CacheProvider,
  }).result;
  const [first, , last] = group(stock.id).chats;
  const beside = { baseId: stock.id, position: 'before' as const };
  const lists = [
    {
      shown: () => tab.current.groups.map(({ base }) => base.id),
      moved: [stock.id, onboarding.id],
      move: () => moves.base.mutateAsync({ ...beside, anchorId: onboarding.id }),
    },
    {
      shown: () => group(stock.id).chats.find(({ id }) => id === last.id)?.order,
      moved: 1,
      move: () => moves.chat.mutateAsync({ ...beside, chatId: last.id, anchorId: first.id }),
    },
  ];

  for (const { shown, moved, move } of lists) {
    const before = shown();
    // The lists can't be read again either.
    const answer = holdAnswers({ status: 503, times: 100 });
    const refusal = expect(move()).rejects.toMatchObject({ status: 503 });
    await waitFor(() => expect(shown()).toEqual(moved));
    answer();
    await refusal;
    await waitFor(() => expect(shown()).toEqual(before));

    clearFaults();
    await move();
    await waitFor(() => expect(shown()).toEqual(moved));
  }
  expect(getChat(last.id)!.order).toBe(1);
});

test('a second move keeps its place while the first one is still on its way', async () => {
  const { tab } = await openTab(company.id);
  const { result } = renderHook(() => useReorderBases(), { wrapper: CacheProvider });
  const order = () => tab.current.groups.map(({ base }) => base.id);
  const seen: string[][] = [];
  const [first, second] = order();
  const answers = [1, 2].map(() => holdAnswers({ path: 'order' }));
  const moves = [
    result.current.mutateAsync({ baseId: second, anchorId: first, position: 'before' }),
    result.current.mutateAsync({ baseId: first, anchorId: second, position: 'before' }),
  ];
  await waitFor(() => expect(order().slice(0, 2)).toEqual([first, second]));
  const watch = cache.getQueryCache().subscribe(() => void seen.push(order().slice(0, 2)));
  answers[0]();
  await act(() => moves[0]);
  await pause();
  answers[1]();
  await act(() => moves[1]);
  await pause();
  watch();
  expect(seen.filter(([top]) => top !== first)).toEqual([]);
});

test('two moves in a row that are both refused are both undone', async () => {
  const { tab } = await openTab(company.id);
  const { result } = renderHook(() => useReorderBases(), { wrapper: CacheProvider });
  const order = () => tab.current.groups.map(({ base }) => base.id);
  const before = order();
  const [first, second] = before;
  // The lists can't be read again either.
  addFault({ status: 503, times: 100, delayMs: 50 });
  const moves = [
    result.current.mutateAsync({ baseId: second, anchorId: first, position: 'before' }),
    result.current.mutateAsync({ baseId: second, anchorId: first, position: 'after' }),
  ];
  await act(() => Promise.allSettled(moves));
  await waitFor(() => expect(order()).toEqual(before));
  clearFaults();
});

test('a move that is refused after a sign-out does not bring a list back into the cache', async () => {
  const { unmount } = await openTab(company.id);
  const { result } = renderHook(() => useReorderBases(), { wrapper: CacheProvider });
  const answer = holdAnswers({ path: 'order', status: 401 });
  const move = result.current.mutateAsync({ baseId: stock.id, anchorId: onboarding.id, position: 'before' });
  await pause();
  unmount();
  cache.clear();
  answer();
  await expect(move).rejects.toMatchObject({ status: 401 });
  expect(cache.getQueriesData({ queryKey: queryKeys.spaceHomeAll })).toEqual([]);
});

test('a chat that the user reads without a connection counts as read once there is one', async () => {
  const { id } = listChats().find(({ baseId, readTime }) => baseId === stock.id && !readTime)!;
  const { setOffline } = useNetworkStore.getState();
  setOffline(true);
  addFault({ path: `${id}/read`, status: 503 });
  renderHook(() => useMarkChatRead(stock.id, id), { wrapper: CacheProvider });
  await pause();
  expect(getChat(id)!.readTime).toBe('');
  act(() => setOffline(false));
  await waitFor(() => expect(getChat(id)!.readTime).not.toBe(''));
});

test('a chat that the user has read loses its dot in every list before the lists are read again', async () => {
  const { group } = await openTab(company.id);
  const pinned = renderHook(() => usePinnedChats(), { wrapper: CacheProvider }).result;
  await waitFor(() => expect(pinned.current.data).toHaveLength(1));
  const unread = group(stock.id).chats.find((chat) => chat.unread)!;
  cache.setQueryData(queryKeys.pinnedChats, [{ ...unread, pinned: true }], { updatedAt: 1 });
  await cache.invalidateQueries({ queryKey: queryKeys.pinnedChats, refetchType: 'none' });

  AppState.currentState = 'background';
  const screen = renderHook(() => useMarkChatRead(stock.id, unread.id), { wrapper: CacheProvider }).result;
  await act(() => screen.current());
  expect(getChat(unread.id)!.readTime).toBe('');

  // The server wrote this list before the chat was read, but the list arrives later.
  let arrive = () => {};
  homeArrives = new Promise((resolve) => (arrive = resolve));
  const refreshed = cache.invalidateQueries({ queryKey: queryKeys.spaceHomeAll });
  await pause();

  AppState.currentState = 'active';
  await act(() => screen.current());
  const shown = () => [group(stock.id).chats.find(({ id }) => id === unread.id), pinned.current.data![0]];
  const withoutDots = Array(2).fill({ unread: false, state: 'idle' });
  await waitFor(() => expect(shown()).toMatchObject(withoutDots));
  // The list still counts as out of date, so it is read again when somebody opens it.
  expect(cache.getQueryState(queryKeys.pinnedChats)).toMatchObject({ dataUpdatedAt: 1, isInvalidated: true });
  arrive();
  await act(() => refreshed);
  await pause();
  expect(shown()).toMatchObject(withoutDots);
});

test('the first space is shown, but not remembered, until the client knows where the user was last', async () => {
  const answer = holdAnswers({ path: '/last-visit/list-base' });
  const { result } = renderHook(() => useCurrentSpace(), { wrapper: CacheProvider });
  await waitFor(() => expect(result.current.spaceId).toBeDefined());
  expect(usePrefs.getState().currentSpaceId).toBeUndefined();
  answer();
  await waitFor(() => expect(usePrefs.getState().currentSpaceId).toBe(result.current.spaceId));
});
