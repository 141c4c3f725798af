/*
 * Answers the home page of a space with its projects, each with a short preview of its apps or
 * chats. The right to read the space is checked first; then the bases within the user's reach are
 * narrowed to it, put in the user's own order and cut to the page. Previews are made only for the
 * bases on that page.
 */
import { ChatType } from '@/api/chat/chat-type';
import { ChatHistoryScope } from '@/api/chat/get-chat-history';
import {
  getSpaceHomeRoute,
  type IGetSpaceHomeRo,
  type ISpaceHomeProject,
  SPACE_HOME_PAGE_SIZE,
  SPACE_HOME_PREVIEW,
} from '@/api/space-home/get-space-home';
import { Role } from '@/core/access/role';

import { listApps } from '../app/apps';
import { listReachableBases, toBaseItem } from '../base/base-item';
import { orderPersonally } from '../base/personal-order';
import { toChatItem } from '../chat/chat-item';
import { listHistory } from '../chat/lists';
import { findPermittedSpace } from '../rights';
import { answer } from '../router';

type Items = Pick<ISpaceHomeProject, 'apps' | 'chats' | 'total'>;

const ALL_TYPES = [ChatType.General, ChatType.SandboxAgent, ChatType.AppGen, ChatType.Routine].join();

/**
 * A tab other than 'apps' gives chats: 'routines' asks for one type, the rest for all four. The
 * total is counted before the cut, so 12 chats with a preview of 5 give 5 items and a total of 12.
 */
function previewItems(baseId: string, userId: string, { tab, preview = SPACE_HOME_PREVIEW }: IGetSpaceHomeRo): Items {
  if (tab === 'apps') {
    const apps = listApps(baseId).map(({ id, name, chatId, createdTime, createdBy, lastModifiedTime }) => ({
      id,
      name,
      chatId: chatId ?? undefined,
      createdTime,
      createdBy,
      lastModifiedTime,
    }));
    return { apps: apps.slice(0, preview), total: apps.length };
  }
  const runs = { type: ChatType.Routine, scope: ChatHistoryScope.Base };
  const chats = listHistory(baseId, userId, tab === 'routines' ? runs : { type: ALL_TYPES });
  return { chats: chats.slice(0, preview).map((chat) => toChatItem(chat, userId)), total: chats.length };
}

export const spaceHomeAnswers = [
  answer(getSpaceHomeRoute, (call) => {
    const { query, session } = call;
    const { limit = SPACE_HOME_PAGE_SIZE, offset = 0 } = query;
    const userId = session.user.me.id;
    const space = findPermittedSpace(call, 'space|read');
    const inSpace = listReachableBases(userId).filter(({ spaceId }) => spaceId === space.id);
    // Ordering has to come before the cut, or each page would be sorted only within itself. Offset
    // 40 with limit 20 gives the projects at 40 to 59.
    const projects = orderPersonally(inSpace, userId)
      .slice(offset, offset + limit)
      .map((one) => {
        const base = toBaseItem(one, userId);
        // Viewers may have rules of their own in a base, so only the base itself tells what they see.
        const restricted = base.role === Role.Viewer;
        // The total is 0 here whatever the base holds; restricted tells this apart from an empty
        // base.
        const items = restricted ? { total: 0 } : previewItems(base.id, userId, query);
        return { base, restricted, ...items };
      });
    return { projects, total: inSpace.length };
  }),
];
