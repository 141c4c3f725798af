import type { HomeChat } from '@/data/chats/home-chat';
import { withoutRepeats } from '@/data/lists/paging';

import { matchesPage } from '../list/list-rows';
import type { HomeFilter } from '../model/home-filter';

export interface RecommendedChat {
  chat: HomeChat;
  firstInProject: boolean;
  lastInProject: boolean;
}

export interface RecommendationSection {
  key: string;
  category: 'unread' | 'recent';
  data: RecommendedChat[];
}

/** Groups the chats by base. Each base stands where its first chat stood. */
function byProject(chats: HomeChat[]): RecommendedChat[] {
  const projects = new Map<string | undefined, HomeChat[]>();
  for (const chat of chats) projects.set(chat.baseId, [...(projects.get(chat.baseId) ?? []), chat]);
  return [...projects.values()].flatMap((project) =>
    project.map((chat, index) => ({
      chat,
      firstInProject: index === 0,
      lastInProject: index === project.length - 1,
    })),
  );
}

/** What a search suggests before anything is typed: first the chats with something unread, then the latest ones. */
export function recommendationSections(
  rows: HomeChat[],
  isUnread: (chat: HomeChat) => boolean,
  filter: HomeFilter,
): RecommendationSection[] {
  const chats = withoutRepeats(rows.filter(matchesPage(filter, '')), ({ id }) => id);
  const sections = (['unread', 'recent'] as const).map((category) => ({
    key: category,
    category,
    data: byProject(chats.filter((chat) => isUnread(chat) === (category === 'unread'))),
  }));
  return sections.filter(({ data }) => data.length > 0);
}
