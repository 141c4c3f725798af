import type { HomeChat } from '@/data/chats/home-chat';
import type { HomeGroup } from '@/data/lists/home-group';

type Matches = (chat: HomeChat) => boolean;

/** The group itself when all of it matches, so that its rows need not be drawn again. */
function matchingPart(group: HomeGroup, matches: Matches): HomeGroup {
  const chats = group.chats.filter(matches);
  return chats.length === group.chats.length ? group : { ...group, chats };
}

/** The groups with those of their chats that match. A group without any goes, unless empty ones are to stay. */
export function visibleGroups(groups: HomeGroup[], matches: Matches, keepEmpty: boolean) {
  // What a base has is not known while its list can't be read. It stays, with the way to try again.
  const stays = ({ chats, failed }: HomeGroup) => keepEmpty || failed || chats.some(matches);
  return {
    groups: groups.filter(stays).map((group) => matchingPart(group, matches)),
    /** What is still loading may bring more. */
    pending: groups.some(({ isLoading }) => isLoading),
  };
}
