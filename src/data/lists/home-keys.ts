import { queryKeys } from '@/shell/queries/query-keys';

import { type HomeTab, ownListFamily } from '../chats/base-list';

/** What is read again when the user refreshes a tab of the home. */
export const homeRefreshKeys = (tab: HomeTab, spaceId: string) => [
  queryKeys.spaceHome(spaceId, tab),
  queryKeys.recentBases,
  ...(tab === 'all' ? [queryKeys.pinnedChats, queryKeys.recentChatsAll] : []),
];

/** What is read again when the user comes back to the home. */
export const homeReturnKeys = (tab: HomeTab, spaceId: string) => [
  queryKeys.spaceHome(spaceId, tab),
  ownListFamily(tab),
];
