import { useQueries, useQueryClient } from '@tanstack/react-query';
import { startTransition, useEffect, useState } from 'react';
import { createStore } from 'zustand';

import type { ISpaceHomeProject } from '@/api/space-home/get-space-home';
import { limitFanOut } from '@/shell/queries/limiter';

import { combineLists, homeGroups, listReader, readOnTheirOwn } from './home-group';
import { refetchWhileLive } from './live-polling';
import { type HomeTab, LIST_STEP, ownListQuery } from '../chats/base-list';
import type { HistoryList } from '../chats/home-chat';

/**
 * The bases of a tab with what each of them shows. A base's own list is read when the user expands it, and when the page
 * of the home tells nothing of it.
 */
export function useHomeGroups(projects: ISpaceHomeProject[], tab: HomeTab, pinnedIds: ReadonlySet<string>) {
  const cache = useQueryClient();
  // How many rows each expanded base is to have. A read that begins later sees what was asked for in the meantime.
  const [wanted] = useState(() => createStore<Record<string, number>>(() => ({})));
  const [wantedCounts, setWantedCounts] = useState(wanted.getState);
  // A search wants all lists at once, which is not to hold up the typing.
  useEffect(() => wanted.subscribe((counts) => startTransition(() => setWantedCounts(counts))), [wanted]);

  const ownList = (baseId: string) => {
    const { queryFn, ...query } = ownListQuery(tab, baseId, () => wanted.getState()[baseId] ?? LIST_STEP[tab]);
    return { ...query, queryFn: (context: Parameters<typeof queryFn>[0]) => limitFanOut(() => queryFn(context)) };
  };
  const lists = useQueries({
    queries: readOnTheirOwn(projects, wantedCounts).map(({ base }) => ({
      ...ownList(base.id),
      select: listReader,
      refetchInterval: ({ state }: { state: { data?: HistoryList } }) => refetchWhileLive(state.data?.chats),
    })),
    combine: combineLists,
  });
  const groups = homeGroups(projects, lists, wantedCounts, tab, pinnedIds);

  const previewCount = ({ apps, chats }: ISpaceHomeProject) => (tab === 'apps' ? apps : chats)?.length ?? 0;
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
      const project = projects.find(({ base }) => base.id === baseId);
      grow(baseId, (heldCount(baseId) ?? (project ? previewCount(project) : 0)) + LIST_STEP[tab]);
      const { status, fetchStatus } = cache.getQueryState(ownList(baseId).queryKey) ?? {};
      if (status === 'error' && fetchStatus === 'idle') read(baseId);
    },
    expandAll: () =>
      projects
        .filter((project) => project.total > previewCount(project))
        .forEach(({ base, total }) => grow(base.id, total)),
    /** For a search. It gives the function that ends it, and lets go of the lists that nothing else needs. */
    beginSearch: () => {
      const before = wanted.getState();
      return () => wanted.setState(before, true);
    },
    /** Back to the first few rows of every base. */
    collapse: () => wanted.setState({}, true),
  };
}
