import type { InfiniteData } from '@tanstack/react-query';

import type { IGetBaseItem } from '@/api/base/get-base';
import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import {
  type IGetSpaceHomeVo,
  type ISpaceHomeProject,
  SPACE_HOME_PAGE_SIZE,
  SPACE_HOME_PREVIEW,
} from '@/api/space-home/get-space-home';

import type { HomeTab } from './base-list';
import { placeChat, sortByChatState, sortChats } from './chat-order';
import { appsToHomeChats, type HomeChat, toHomeChat } from './home-chat';
import { type OrderAnchor, reorderBases } from '../order-anchor';

/** Bases per page of the home. */
export const HOME_PAGE_SIZE = SPACE_HOME_PAGE_SIZE;
/** What each base shows of its chats before it is expanded. */
export const HOME_PREVIEW_COUNT = SPACE_HOME_PREVIEW;

/** The pages of one tab of a space, as the query cache holds them. */
export type CachedHome = InfiniteData<IGetSpaceHomeVo, number>;

/** What a tab of the home shows of one base. */
export interface HomeGroup {
  base: IGetBaseItem;
  chats: HomeChat[];
  total: number;
  isLoading: boolean;
}

/** A base that moved while the pages were read may be on two of them. */
export function homeProjects(pages: IGetSpaceHomeVo[]): ISpaceHomeProject[] {
  const seen = new Set<string>();
  return pages.flatMap(({ projects }) => projects).filter(({ base }) => !seen.has(base.id) && seen.add(base.id));
}

/** Where the next page begins, if there is one. */
export function nextHomeOffset(last: IGetSpaceHomeVo, pages: IGetSpaceHomeVo[]): number | undefined {
  const loaded = pages.flatMap(({ projects }) => projects).length;
  return last.projects.length && loaded < last.total ? loaded : undefined;
}

function projectChats(
  { base, chats = [], apps = [] }: ISpaceHomeProject,
  tab: HomeTab,
  pinnedIds: ReadonlySet<string>,
) {
  if (tab === 'apps') return appsToHomeChats(base.id, apps, pinnedIds);
  const listed = chats.map((row) => toHomeChat(row));
  return tab === 'all' ? sortByChatState(sortChats(listed)) : listed;
}

export const projectGroup = (project: ISpaceHomeProject, tab: HomeTab, pinnedIds: ReadonlySet<string>): HomeGroup => ({
  base: project.base,
  chats: projectChats(project, tab, pinnedIds),
  total: project.total,
  isLoading: tab === 'apps' && project.restricted,
});

/** Moves a base to its new place, across pages too. Without a move the very same home comes back. */
export function reorderHomeProjects(
  home: CachedHome,
  baseId: string,
  anchorId: string,
  position: OrderAnchor['position'],
): CachedHome {
  const items = home.pages.flatMap(({ projects }) => projects).map((project) => ({ id: project.base.id, project }));
  const moved = reorderBases(items, baseId, anchorId, position);
  if (moved.every((item, index) => item === items[index])) return home;
  const projects = moved.map(({ project }) => project);
  return {
    ...home,
    pages: home.pages.map((page) => ({ ...page, projects: projects.splice(0, page.projects.length) })),
  };
}

const mapChats = (home: CachedHome, change: (chats: ChatHistoryItem[], baseId: string) => ChatHistoryItem[]) => ({
  ...home,
  pages: home.pages.map((page) => ({
    ...page,
    projects: page.projects.map((project) =>
      project.chats ? { ...project, chats: change(project.chats, project.base.id) } : project,
    ),
  })),
});

export const placeHomeChat = (
  home: CachedHome,
  baseId: string,
  chatId: string,
  anchorId: string,
  position: OrderAnchor['position'],
): CachedHome =>
  mapChats(home, (chats, id) => (id === baseId ? placeChat(sortChats(chats), chatId, anchorId, position) : chats));

export const mapHomeChats = (home: CachedHome, change: (chat: ChatHistoryItem) => ChatHistoryItem): CachedHome =>
  mapChats(home, (chats) => chats.map(change));
