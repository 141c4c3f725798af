import { usePrefs } from '@/shell/prefs';

import { useSpaceBases } from './use-space-bases';

/** The base that a new chat starts in: the one used last, if it is in the space. */
export function useDefaultBase(spaceId?: string) {
  const { bases } = useSpaceBases(spaceId);
  const lastBaseId = usePrefs((prefs) => prefs.lastBaseId);
  return bases.find(({ id }) => id === lastBaseId) ?? bases.at(0);
}
