import { useEffect, useState } from 'react';

import { sharedBases, useAllBases } from '@/data/bases/use-all-bases';
import type { HomeChat } from '@/data/chats/home-chat';
import { usePinnedChats } from '@/data/chats/use-pinned-chats';
import { useRecentRows } from '@/data/chats/use-recent-chats';
import { useHomeTab } from '@/data/lists/use-home-tab';
import { useSpaces } from '@/data/use-spaces';

import type { ChatTarget } from './home-model';

/** The bases that the user can reach, by their ids. */
function useBasesById(chats: HomeChat[]) {
  const { data: bases, refetch } = useAllBases();
  const basesById = new Map(bases?.map((base) => [base.id, base]));

  // The base of a chat may be newer than the list of bases. One that the next list lacks as well is out of the user's reach.
  const [lookedFor] = useState(() => new Set<string>());
  useEffect(() => {
    const missing = chats.flatMap(({ baseId: id }) => (id && !basesById.has(id) && !lookedFor.has(id) ? [id] : []));
    if (!bases || !missing.length) return;
    missing.forEach((id) => lookedFor.add(id));
    void refetch();
  });
  return basesById;
}

/** What the home lists of a space. All pages load at once, so that a swipe finds the next one ready. */
export function useHomeLists(spaceId?: string) {
  const { data: bases = [] } = useAllBases();
  const shared = sharedBases(useSpaces().data, bases);
  // The server lists the latest chats of one space or of all bases. Those of shared bases are only in the second list, which is
  // left out where it would show the chats of the user's other spaces, too.
  const others = bases.filter((base) => base.spaceId !== spaceId);
  const recentSpaceId = shared.length > 0 && shared.length === others.length ? '' : spaceId;
  const { data: pinned = [] } = usePinnedChats(Boolean(spaceId) || shared.length > 0);
  const pinnedIds = new Set(pinned.map(({ id }) => id));
  const all = useHomeTab(spaceId, 'all', pinnedIds);
  const apps = useHomeTab(spaceId, 'apps', pinnedIds);
  const routines = useHomeTab(spaceId, 'routines', pinnedIds);

  const recentChats = useRecentRows(recentSpaceId);
  const basesById = useBasesById([...pinned, ...recentChats]);
  const recent = recentChats.flatMap((chat): ChatTarget[] => {
    const base = basesById.get(chat.baseId ?? '');
    return base ? [{ base, chat }] : [];
  });
  return { tabs: { all, apps, routines }, pinned, basesById, recent, recentSpaceId };
}
