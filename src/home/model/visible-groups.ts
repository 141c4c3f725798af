import type { HomeChat } from '@/data/chats/home-chat';
import type { HomeGroup } from '@/data/lists/home-group';

type Matches = (chat: HomeChat) => boolean;

/**
 * The group with only the chats that match. If all of them match it's the same object, so that its rows need not be
 * drawn again.
 */
function matchingPart(group: HomeGroup, matches: Matches): HomeGroup {
  const chats = group.chats.filter(matches);
  return chats.length === group.chats.length ? group : { ...group, chats };
}

/** The groups with only the chats that match. A group without any is left out, unless `keepEmpty` is set. */
export function visibleGroups(groups: HomeGroup[], matches: Matches, keepEmpty: boolean) {
  // While the list of a base can't be read, nobody knows what it has. The base stays, with a button to read it again.
  const stays = ({ chats, failed }: HomeGroup) => keepEmpty || failed || chats.some(matches);
  return {
    groups: groups.filter(stays).map((group) => matchingPart(group, matches)),
    /** Lists that are still loading may bring more. */
    pending: groups.some(({ isLoading }) => isLoading),
  };
}
