import { useAllBases } from '@/data/bases/use-all-bases';
import { usePinnedChats } from '@/data/chats/use-pinned-chats';
import { useRecentRows } from '@/data/chats/use-recent-chats';
import { useHomeTab } from '@/data/lists/use-home-tab';

import type { ChatTarget } from './home-model';

/** What the home lists of a space. All pages load at once, so that a swipe finds the next one ready. */
export function useHomeLists(spaceId?: string) {
  const { data: pinned = [] } = usePinnedChats(Boolean(spaceId));
  const pinnedIds = new Set(pinned.map(({ id }) => id));
  const all = useHomeTab(spaceId, 'all', pinnedIds);
  const apps = useHomeTab(spaceId, 'apps', pinnedIds);
  const routines = useHomeTab(spaceId, 'routines', pinnedIds);

  const { data: bases = [] } = useAllBases();
  const basesById = new Map(bases.map((base) => [base.id, base]));
  const recent = useRecentRows(spaceId).flatMap((chat): ChatTarget[] => {
    const base = basesById.get(chat.baseId ?? '');
    return base ? [{ base, chat }] : [];
  });
  return { tabs: { all, apps, routines }, pinned, basesById, recent };
}
