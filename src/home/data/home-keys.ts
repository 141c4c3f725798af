import { queryKeys } from '@/shell/query-keys';

import { type HomeTab, ownListFamily } from './base-list';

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
