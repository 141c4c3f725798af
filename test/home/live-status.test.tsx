import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { ChatType } from '@/api/chat/chat-type';
import { announceEnd } from '@/data/running/announce-end';
import { useCompletionBanner } from '@/data/running/completion-banner-store';
import { useInflight } from '@/data/running/inflight';
import { useLiveChats } from '@/data/running/live-chats';
import { usePresenceStore } from '@/data/running/presence-store';
import { useLiveStatus } from '@/home/live/use-live-status';
import { queryKeys } from '@/shell/queries/query-keys';

import { addChat, type Chat } from '../../demo-server/chat/chats';
import { post } from '../../demo-server/chat/conversation';
import { setPace } from '../../demo-server/chat/pace';
import { users } from '../../demo-server/users';
import { bases } from '../../demo-server/workspace';
import { beginOnDemoServer, cache, CacheProvider } from '../demo-client';

const [{ id: baseId }] = bases;
const userId = users[0].me.id;

beginOnDemoServer();

let chat: Chat;
beforeEach(() => {
  setPace(100);
  useCompletionBanner.setState({ banner: undefined, announced: {} });
  useInflight.setState({ chats: {} });
  useLiveChats.setState({ active: {} });
  chat = addChat({ baseId, createdBy: userId, name: 'Stock', type: ChatType.General });
});

const begin = (prompt: string) => {
  const message = { id: `prompt of ${chat.id}`, parts: [{ type: 'text', text: prompt }] };
  void post(chat, { message, userId, isSteering: false, isRegeneration: false }).cancel();
};
const banner = () => useCompletionBanner.getState().banner;
const probeAgain = () => act(() => cache.invalidateQueries({ queryKey: queryKeys.chatLiveStatus(baseId, chat.id) }));

function openHome() {
  const candidate = { baseId, chatId: chat.id, name: 'Stock', isApp: false, lastModifiedTime: chat.lastModifiedTime };
  return renderHook(() => useLiveStatus([candidate]).liveIds, { wrapper: CacheProvider }).result;
}

test('a chat at work counts as live, and a banner tells its end', async () => {
  const tree = queryKeys.baseTree(baseId);
  cache.setQueryData(tree, { nodes: [] });
  begin('Tell me');
  const live = openHome();
  await waitFor(() => expect(live.current).toEqual(new Set([chat.id])));
  const first = live.current;
  await probeAgain();
  expect(live.current).toBe(first);

  setPace(0);
  await waitFor(() => expect(chat.reply!.isOver).toBe(true));
  await probeAgain();
  await waitFor(() => expect(banner()).toMatchObject({ chatId: chat.id, outcome: 'done', name: 'Stock' }));
  await waitFor(() => expect(live.current).toEqual(new Set()));
  // The base's tree is read again, as the agent may have made a table.
  expect(cache.getQueryState(tree)).toMatchObject({ isInvalidated: true });
});

test('the end of a turn from this device is told by the screen of the chat, if that is open, and not by the home', async () => {
  useInflight.getState().add(chat.id, { baseId, name: 'Stock', since: Date.now() });
  useLiveChats.getState().setActive(chat.id, true);
  setPace(0);
  begin('Tell me');
  await waitFor(() => expect(chat.reply!.isOver).toBe(true));
  const live = openHome();
  await probeAgain();
  expect([banner(), chat.id in useInflight.getState().chats, live.current.has(chat.id)]).toEqual([
    undefined,
    true,
    true,
  ]);
});

test('the end of a turn that the home has seen at work is told, also if the clock of this device is ahead', async () => {
  useInflight.getState().add(chat.id, { baseId, name: 'Stock', since: Date.now() + 300_000 });
  begin('Tell me');
  openHome();
  await waitFor(() => expect(cache.getQueryData(queryKeys.chatLiveStatus(baseId, chat.id))).toBeDefined());
  setPace(0);
  await waitFor(() => expect(chat.reply!.isOver).toBe(true));
  await probeAgain();
  await waitFor(() => expect(banner()).toMatchObject({ chatId: chat.id, outcome: 'done' }));
  expect(useInflight.getState().chats).toEqual({});
});

test('an end that both the chat and the home notice is told once, and never to a user who has seen it', async () => {
  const read = jest.spyOn(cache, 'invalidateQueries');
  const tell = async (turnId: string) => {
    read.mockClear();
    announceEnd(cache, { baseId, chatId: chat.id, name: 'Stock', outcome: 'done', turnId });
    await act(async () => void (await Promise.all(read.mock.results.map(({ value }) => value))));
  };
  await tell('left');
  expect(banner()).toMatchObject({ turnId: 'left' });
  await tell('left');
  expect(read).not.toHaveBeenCalled();

  usePresenceStore.getState().setChatId(chat.id);
  await tell('seen');
  usePresenceStore.getState().setChatId(undefined);
  await tell('seen');
  expect(banner()).toBeUndefined();
  read.mockRestore();
});

test('a chat that the user leaves while it works is live at once, whatever was known of it before', async () => {
  setPace(0);
  begin('Tell me');
  await waitFor(() => expect(chat.reply!.isOver).toBe(true));
  const live = openHome();
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  expect(live.current.size).toBe(0);
  act(() => useInflight.getState().add(chat.id, { baseId, name: 'Stock', since: Date.now() + 1 }));
  expect(live.current).toEqual(new Set([chat.id]));
});

test('the end of a reply is not told later if the app was in the background', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  begin('Tell me');
  const live = openHome();
  await waitFor(() => expect(live.current.size).toBe(1));
  listen.mock.calls.forEach(([, changed]) => changed('background'));
  setPace(0);
  await waitFor(() => expect(chat.reply!.isOver).toBe(true));
  await probeAgain();
  await waitFor(() => expect(live.current.size).toBe(0));
  expect(banner()).toBeUndefined();
});

test('a chat that no longer exists is no longer waited for', async () => {
  useInflight.getState().add('gone', { baseId, name: '', since: 0 });
  openHome();
  await waitFor(() => expect(useInflight.getState().chats).not.toHaveProperty('gone'));
});
