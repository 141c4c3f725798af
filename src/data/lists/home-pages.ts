import type { InfiniteData } from '@tanstack/react-query';

import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import {
  type IGetSpaceHomeVo,
  type ISpaceHomeProject,
  SPACE_HOME_PAGE_SIZE,
  SPACE_HOME_PREVIEW,
} from '@/api/space-home/get-space-home';

import { type OrderAnchor, reorderBases } from './order-anchor';
import { nextOffset, withoutRepeats } from './paging';
import { placeChat, sortChats } from '../chats/chat-order';

/** Bases per page of the home. */
export const HOME_PAGE_SIZE = SPACE_HOME_PAGE_SIZE;
/** How many chats a base shows before it is expanded. */
export const HOME_PREVIEW_COUNT = SPACE_HOME_PREVIEW;

/** The pages of one tab of a space, as the query cache holds them. */
export type CachedHome = InfiniteData<IGetSpaceHomeVo, number>;

export const homeProjects = (pages: IGetSpaceHomeVo[]): ISpaceHomeProject[] =>
  withoutRepeats(
    pages.flatMap(({ projects }) => projects),
    ({ base }) => base.id,
  );

export const nextHomeOffset = (last: IGetSpaceHomeVo, pages: IGetSpaceHomeVo[]): number | undefined =>
  nextOffset(
    pages.map(({ projects }) => projects),
    last.total,
  );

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
