import { useEffect } from 'react';

import { usePrefs } from '@/shell/prefs';

import { useRecentBases } from './bases/use-recent-bases';
import { useSpaces } from './use-spaces';

/** The space that the user chose, else the one of the base visited last, else the first. `isLoading` is for outside callers. */
export function useCurrentSpace() {
  const { data: spaces = [], isLoading } = useSpaces();
  const { data: visited, isPending: isFindingVisited } = useRecentBases();
  const storedId = usePrefs((prefs) => prefs.currentSpaceId);
  const setSpaceId = usePrefs((prefs) => prefs.setCurrentSpaceId);

  const find = (spaceId?: string) => spaces.find(({ id }) => id === spaceId);
  const known = find(storedId) ?? find(visited?.list[0]?.resource.spaceId);
  const space = known ?? spaces[0];
  const spaceId = space?.id;
  // While the base visited last is being looked for, the first space is only a guess.
  const isSettled = known !== undefined || !isFindingVisited;

  useEffect(() => {
    if (isSettled && spaceId && spaceId !== storedId) setSpaceId(spaceId);
  }, [isSettled, spaceId, storedId, setSpaceId]);

  return { spaceId, space, spaces, isLoading, setSpaceId };
}
