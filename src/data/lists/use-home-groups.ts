import { useQueries, useQueryClient } from '@tanstack/react-query';
import { startTransition, useState } from 'react';
import { createStore, useStore } from 'zustand';

import { CHAT_HISTORY_MAX_PAGE_SIZE } from '@/api/chat/get-chat-history';
import type { ISpaceHomeProject } from '@/api/space-home/get-space-home';
import { limitFanOut } from '@/shell/queries/limiter';

import { combineLists, homeGroups, listReader, readOnTheirOwn } from './home-group';
import { refetchWhileLive } from './live-polling';
import { type HomeTab, LIST_STEP, ownListQuery, searchListQuery } from '../chats/base-list';
import type { HistoryList } from '../chats/home-chat';

type ListQuery = ReturnType<typeof ownListQuery>;

const withinLimit = <Query extends Pick<ListQuery, 'queryFn'>>(query: Query) => ({
  ...query,
  queryFn: (context: Parameters<ListQuery['queryFn']>[0]) => limitFanOut(() => query.queryFn(context)),
});

/**
 * The bases of a tab with what each of them shows. A base's own list is read when the user expands it, and when the page
 * of the home tells nothing of it.
 */
export function useHomeGroups(projects: ISpaceHomeProject[], tab: HomeTab, pinnedIds: ReadonlySet<string>) {
  const cache = useQueryClient();
  // How many rows each expanded base is to have. A read that begins later sees what was asked for in the meantime.
  const [wanted] = useState(() => createStore<Record<string, number>>(() => ({})));
  const wantedCounts = useStore(wanted);
  const [isSearching, setSearching] = useState(false);

  const ownList = (baseId: string) =>
    withinLimit(ownListQuery(tab, baseId, () => wanted.getState()[baseId] ?? LIST_STEP[tab]));
  const searchList = (baseId: string) => ({
    ...withinLimit(searchListQuery(tab, baseId)),
    placeholderData: () => cache.getQueryData<HistoryList>(ownList(baseId).queryKey),
  });
  const previewCount = ({ apps, chats }: ISpaceHomeProject) => (tab === 'apps' ? apps : chats)?.length ?? 0;

  const counts = isSearching
    ? Object.fromEntries(projects.filter((one) => one.total > previewCount(one)).map((one) => [one.base.id, one.total]))
    : wantedCounts;
  const lists = useQueries({
    queries: readOnTheirOwn(projects, counts).map(({ base }) => ({
      ...(isSearching ? searchList(base.id) : ownList(base.id)),
      select: listReader,
      refetchInterval: ({ state: { data } }: { state: { data?: HistoryList } }) =>
        !isSearching &&
        refetchWhileLive(data?.chats, data && Math.ceil(data.chats.length / CHAT_HISTORY_MAX_PAGE_SIZE)),
    })),
    combine: combineLists,
  });
  const groups = homeGroups(projects, lists, counts, tab, pinnedIds);
  const heldCount = (baseId: string) => cache.getQueryData<HistoryList>(ownList(baseId).queryKey)?.chats.length;

  /** Reads a list with the count of this tab, also when a screen that wants fewer rows was the last to read it. */
  const read = (baseId: string) => {
    const query = ownList(baseId);
    cache.getQueryCache().find({ queryKey: query.queryKey })?.setOptions(query);
    void cache.invalidateQueries({ queryKey: query.queryKey, exact: true });
  };
  const grow = (baseId: string, count: number) => {
    if (count <= (wanted.getState()[baseId] ?? 0)) return;
    wanted.setState({ [baseId]: count });
    if ((heldCount(baseId) ?? count) < count) read(baseId);
  };

  return {
    groups,
    /** Shows more of a base, or tries again what could not be read. */
    expand: (baseId: string) => {
      if (isSearching) return void cache.invalidateQueries({ queryKey: searchList(baseId).queryKey });
      const project = projects.find(({ base }) => base.id === baseId);
      grow(baseId, (heldCount(baseId) ?? (project ? previewCount(project) : 0)) + LIST_STEP[tab]);
      const { status, fetchStatus } = cache.getQueryState(ownList(baseId).queryKey) ?? {};
      if (status === 'error' && fetchStatus === 'idle') read(baseId);
    },
    /** Reads all that the bases have, and gives the function that ends the search. Neither is to hold up the typing. */
    beginSearch: () => {
      startTransition(() => setSearching(true));
      return () => startTransition(() => setSearching(false));
    },
    /** Back to the first few rows of every base. */
    collapse: () => wanted.setState({}, true),
  };
}
