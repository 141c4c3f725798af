import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

import { type HomeTab, ownListFamily } from '../chats/base-list';

/** Reads the home again, in every space and on every page, and `others`. Completes when what is on screen is up to date. */
export const invalidateHome = (cache: QueryClient, ...others: QueryKey[]): Promise<void> =>
  readAgain(cache, queryKeys.spaceHomeAll, ...others);

/** The projects of a tab. The user may have been invited to one, or taken out of one, or be in a space only now. */
const projectKeys = (tab: HomeTab, spaceId?: string) => [
  spaceId ? queryKeys.spaceHome(spaceId, tab) : queryKeys.spaces,
  queryKeys.bases,
];

/** What is read again when the user refreshes a tab of the home. */
export const homeRefreshKeys = (tab: HomeTab, spaceId?: string) => [
  ...projectKeys(tab, spaceId),
  queryKeys.recentBases,
  ...(tab === 'all' ? [queryKeys.pinnedChats, queryKeys.recentChatsAll] : []),
];

/** What is read again when the user comes back to the home. */
export const homeReturnKeys = (tab: HomeTab, spaceId?: string) => [...projectKeys(tab, spaceId), ownListFamily(tab)];
