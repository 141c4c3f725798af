import type { UseQueryResult } from '@tanstack/react-query';

import type { IGetBaseItem } from '@/api/base/get-base';
import type { ISpaceHomeProject } from '@/api/space-home/get-space-home';

import type { HomeTab } from '../chats/base-list';
import { sortByChatState, sortChats } from '../chats/chat-order';
import { appsToHomeChats, type HistoryList, type HomeChat, listedHomeChat } from '../chats/home-chat';

/** What a tab of the home shows of one base. */
export interface HomeGroup {
  base: IGetBaseItem;
  chats: HomeChat[];
  total: number;
  isLoading: boolean;
  /** More rows than are shown are on their way. */
  loadingMore?: boolean;
  /** The list of the base could not be read. The first few rows still show, since the page of the home has them. */
  failed?: boolean;
}

const attentionFirst = (chats: HomeChat[]) => sortByChatState(sortChats(chats));

function previewChats(
  { base, chats = [], apps = [] }: ISpaceHomeProject,
  tab: HomeTab,
  pinnedIds: ReadonlySet<string>,
) {
  if (tab === 'apps') return appsToHomeChats(base.id, apps, pinnedIds);
  const listed = chats.map(listedHomeChat);
  return tab === 'all' ? attentionFirst(listed) : listed;
}

/** A base as the page of the home has it: with its first few rows. */
export const projectGroup = (project: ISpaceHomeProject, tab: HomeTab, pinnedIds: ReadonlySet<string>): HomeGroup => ({
  base: project.base,
  chats: previewChats(project, tab, pinnedIds),
  total: project.total,
  isLoading: tab === 'apps' && project.restricted,
});

/**
 * Wraps a list into a function. The query cache compares and copies combined data row by row, but leaves functions as they
 * are.
 */
export const listReader = (list: HistoryList) => () => list;

type ListResult = UseQueryResult<ReturnType<typeof listReader>>;
type OwnList = Pick<ListResult, 'data' | 'isLoading' | 'isFetching' | 'isError'>;

const isWhole = (list?: HistoryList) => list !== undefined && list.chats.length >= list.total;

/** Drops what the groups don't show, so that other news of a query doesn't build them again. */
export const combineLists = (lists: ListResult[]): OwnList[] =>
  lists.map(({ data, isLoading, isFetching, isError }) => ({
    data,
    isLoading,
    isFetching: isFetching && !isWhole(data?.()),
    isError,
  }));

const withPin = (chat: HomeChat, pinned: boolean) => (chat.pinned === pinned ? chat : { ...chat, pinned });

/** A list that was read some time ago, with the newer rows of the home's page. */
function renewed(chats: HomeChat[], preview: HomeChat[]) {
  const newer = new Map(preview.map((chat) => [chat.id, chat]));
  return chats.map((chat) => newer.get(chat.id) ?? chat);
}

function ownChats(chats: HomeChat[], preview: HomeChat[], tab: HomeTab, pinnedIds: ReadonlySet<string>) {
  if (tab === 'routines') return chats;
  if (tab === 'apps') return chats.map((chat) => withPin(chat, pinnedIds.has(chat.id)));
  const ids = new Set(chats.map(({ id }) => id));
  return attentionFirst([...chats, ...preview.filter(({ id }) => !ids.has(id))]);
}

/** A base whose own list is read, because it was expanded or the page of the home tells nothing of it. */
function ownListGroup(
  project: ISpaceHomeProject,
  { data: readList, isLoading, isFetching, isError }: OwnList,
  tab: HomeTab,
  pinnedIds: ReadonlySet<string>,
  countWanted = 0,
): HomeGroup {
  const group = projectGroup(project, tab, pinnedIds);
  const { restricted } = project;
  if (!readList) {
    return { ...group, isLoading: restricted && !isError, loadingMore: !restricted && isLoading, failed: isError };
  }
  const list = readList();
  const target = Math.min(countWanted, list.total);
  const awaitsRows = isFetching && list.chats.length < target;
  const chats = ownChats(awaitsRows ? renewed(list.chats, group.chats) : list.chats, group.chats, tab, pinnedIds);
  return {
    base: group.base,
    chats,
    total: list.total,
    isLoading: false,
    loadingMore: isFetching && chats.length < target,
  };
}

/** The bases that the user expanded, and those of which the page of the home tells nothing. */
export const readOnTheirOwn = (projects: ISpaceHomeProject[], wantedCounts: Record<string, number>) =>
  projects.filter(({ base, restricted }) => restricted || base.id in wantedCounts);

/** The bases of a tab; `lists` has what was read of single ones. */
export function homeGroups(
  projects: ISpaceHomeProject[],
  lists: OwnList[],
  wantedCounts: Record<string, number>,
  tab: HomeTab,
  pinnedIds: ReadonlySet<string>,
): HomeGroup[] {
  const listOf = new Map(readOnTheirOwn(projects, wantedCounts).map((project, index) => [project, lists[index]]));
  return projects.map((project) => {
    const list = listOf.get(project);
    if (!list) return projectGroup(project, tab, pinnedIds);
    return ownListGroup(project, list, tab, pinnedIds, wantedCounts[project.base.id]);
  });
}
