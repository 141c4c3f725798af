import { startTransition, useState } from 'react';

import { markChatBack } from '@/data/chats/gone-chats';
import { hasChat, type HomeChat } from '@/data/chats/home-chat';
import { useChatActions } from '@/data/chats/use-chat-actions';
import type { HomeGroup } from '@/data/lists/home-group';
import { useCurrentSpace } from '@/data/use-current-space';
import { useUnreadCount } from '@/data/use-unread-count';
import { useStartersWarmup } from '@/new-chat/starters/use-starters-warmup';
import { chatRoute } from '@/shell/navigation/chat-route';
import { usePushFromHome } from '@/shell/navigation/use-push';

import type { HomeFilter } from './home-filter';
import type { ChatTarget, HomeModel } from './home-model';
import { liveCandidates } from './live-candidates';
import { homePillWidth } from './pill-widths';
import { useChatPrefetch } from './use-chat-prefetch';
import { useHomeLists } from './use-home-lists';
import { useHomeMoves } from './use-home-moves';
import { useHomePager } from './use-home-pager';
import { useSearchReach } from './use-search-reach';
import { chatRowStatus } from '../chat-row/chat-row-status';
import { useLiveStatus } from '../live/use-live-status';
import { useUnread } from '../live/use-unread';
import { useRevealedSearch } from '../search/use-revealed-search';

const PREFETCH_CHAT_COUNT = 6;

const targetsOf = (groups: HomeGroup[]): ChatTarget[] =>
  groups.flatMap(({ base, chats }) => chats.map((chat) => ({ base, chat })));

/**
 * All that the home shows and does. The screen and the sidebar each call this once. They share what was read from the
 * server.
 */
export function useHomeModel(pageWidth: number, pillWidth = homePillWidth(pageWidth)): HomeModel {
  const push = usePushFromHome();
  const [query, setQueryNow] = useState('');
  // The lists are drawn again for each letter, which must not hold up the typing.
  const setQuery = (text: string) => startTransition(() => setQueryNow(text));
  const isSearching = query.trim() !== '';
  const [dragLocked, setDragLocked] = useState(false);
  const [menuTarget, setMenuTarget] = useState<ChatTarget>();
  const [pickerOpen, setPickerOpen] = useState(false);
  const [refreshingFilter, setRefreshingFilter] = useState<HomeFilter>();

  const { spaceId } = useCurrentSpace();
  const pager = useHomePager(pageWidth, pillWidth);
  const search = useRevealedSearch({ query, onQueryChange: setQuery });
  useStartersWarmup(spaceId, pager.filter);

  const { tabs, pinned, basesById, recent, recentSpaceId } = useHomeLists(spaceId);
  const { all, apps, routines } = tabs;
  const current = tabs[pager.filter];
  useSearchReach(isSearching, pager.filter, current);
  const prefetchChat = useChatPrefetch((recent.length ? recent : targetsOf(all.groups)).slice(0, PREFETCH_CHAT_COUNT));

  const { data: unreadCount = 0 } = useUnreadCount();
  const isUnreadHere = useUnread();
  const isUnread = (chat: HomeChat) => (chat.serverState ? chat.unread : isUnreadHere(chat));
  const listed = targetsOf([...all.groups, ...apps.groups, ...routines.groups]);
  const { liveIds, waitingIds } = useLiveStatus(liveCandidates([...listed, ...recent]));

  const chatActions = useChatActions();
  const moves = useHomeMoves(chatActions);

  return {
    groups: all.groups,
    isLoading: all.isLoading,
    error: all.error,
    apps,
    routines,
    pinned,
    basesById,
    isUnread,
    // The list of apps does not tell that an agent waits. Another list may know before the probe that it no longer does.
    statusOf: (chat) =>
      waitingIds.has(chat.id) && chat.state !== 'running' ? 'waiting' : chatRowStatus(chat, liveIds, isUnread),
    spaceId,
    recentSpaceId,
    unreadCount,

    ...pager,
    dragLocked,
    setDragLocked,

    query,
    setQuery,
    isSearching,
    search,

    nearEnd: {
      all: all.hasMore ? all.fetchNext : undefined,
      apps: apps.hasMore ? apps.fetchNext : undefined,
      routines: routines.hasMore ? routines.fetchNext : undefined,
    },
    loadMoreChats: (base) => current.expand(base.id),
    refreshingFilter,
    onRefresh: async () => {
      const { filter } = pager;
      setRefreshingFilter(filter);
      // When the refresh ends, the user may already be refreshing another page.
      const finish = () => setRefreshingFilter((now) => (now === filter ? undefined : now));
      await current.refresh().finally(finish);
    },

    openChat: ({ id: baseId }, { id: chatId, appId, name, routine }) => {
      // The user may have deleted or archived this chat here. If it's listed again, it was restored on another device.
      markChatBack(chatId);
      push(chatRoute({ baseId, chatId, appId, name, routineId: routine?.routineId }));
    },
    prefetchChat,
    openMenu: (base, chat) => {
      if (hasChat(chat)) setMenuTarget({ base, chat });
    },
    openTree: ({ id: baseId }) => push({ pathname: '/base/[baseId]', params: { baseId } }),
    startRoutine: (draft) => push({ pathname: '/new', params: { draft } }),

    ...moves,
    chatActions,

    menuTarget,
    setMenuTarget,
    pickerOpen,
    setPickerOpen,
  };
}
