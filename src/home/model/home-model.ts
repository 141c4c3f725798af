import type { ReactElement, RefObject } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

import type { IGetBaseItem } from '@/api/base/get-base';
import type { HomeChat } from '@/data/chats/home-chat';
import type { useChatActions } from '@/data/chats/use-chat-actions';
import type { HomeGroup } from '@/data/lists/home-group';
import type { OrderAnchor } from '@/data/lists/order-anchor';
import type { useHomeTab } from '@/data/lists/use-home-tab';

import type { HomeFilter } from './home-filter';
import type { ChatRowStatus } from '../chat-row/chat-row-status';
import type { RevealedSearch } from '../search/use-revealed-search';

/** A base, as far as the home's actions need to know it. */
export type BaseRef = Pick<IGetBaseItem, 'id'>;

type ChatAction = (base: BaseRef, chat: HomeChat) => void;

export interface ChatTarget {
  base: BaseRef;
  chat: HomeChat;
}

type TabResult = ReturnType<typeof useHomeTab>;

/** All that the home knows and can do, whether it's a screen or the sidebar of a wide window. */
export interface HomeModel {
  /** The bases of the page "all", with their chats. */
  groups: HomeGroup[];
  isLoading: boolean;
  /** Why the page "all" has nothing to show, if so. The other pages have their own. `onRefresh` tries again. */
  error: Error | null;
  apps: TabResult;
  routines: TabResult;
  pinned: HomeChat[];
  basesById: ReadonlyMap<string, IGetBaseItem>;
  isUnread: (chat: HomeChat) => boolean;
  /** What the row of a chat shows of its latest turn. */
  statusOf: (chat: HomeChat) => ChatRowStatus | undefined;
  spaceId?: string;
  /** The space whose latest chats a search suggests, or an empty text for those of all bases. */
  recentSpaceId?: string;
  /** How many notifications are unread. */
  unreadCount: number;

  filter: HomeFilter;
  filterPill: ReactElement;
  pagerRef: RefObject<ScrollView | null>;
  /** Has to be called for each layout of the pager. */
  openPager: (event: LayoutChangeEvent) => void;
  /** Has to be called when the pager was covered: the phone may have been turned meanwhile. */
  keepPage: () => void;
  /** Has to be called at the end of each scroll of the pager. */
  handlePageSettled: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** A row or a base is being dragged. */
  dragLocked: boolean;
  setDragLocked: (locked: boolean) => void;

  query: string;
  setQuery: (query: string) => void;
  /** Something was typed into the search. The lists show what it finds a moment later. */
  isSearching: boolean;
  search: RevealedSearch;

  /** For each page: loads more bases. Missing when there are no more. */
  nearEnd: Record<HomeFilter, (() => void) | undefined>;
  loadMoreChats: (base: BaseRef) => void;
  refreshingFilter?: HomeFilter;
  onRefresh: () => Promise<void>;

  openChat: ChatAction;
  /** Reads the newest messages of a chat that is about to be opened. */
  prefetchChat: ChatAction;
  openMenu: ChatAction;
  openTree: (base: BaseRef) => void;
  /** Begins a new chat with a text to send. */
  startRoutine: (draft: string) => void;

  reorderRow: (base: BaseRef, move: OrderAnchor & { chatId: string }) => void;
  reorderProject: (base: BaseRef, anchor: OrderAnchor) => void;
  /** Pins a chat, or takes its pin off. */
  pinChat: ChatAction;
  chatActions: ReturnType<typeof useChatActions>;

  /** The chat whose menu is open. */
  menuTarget?: ChatTarget;
  setMenuTarget: (target?: ChatTarget) => void;
  pickerOpen: boolean;
  setPickerOpen: (open: boolean) => void;
}
