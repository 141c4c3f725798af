import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';

import { useDefaultBase } from '@/data/bases/use-default-base';
import { useMayUseAi } from '@/shell/consent/use-ai-consent';

import type { StarterSurface } from './starter-surface';
import { startersQuery } from './starters-query';

const DELAY_MS = 2000;

/** Reads, while the user is still on the home, the cards that a new chat would begin with. */
export function useStartersWarmup(spaceId: string | undefined, surface: StarterSurface) {
  const cache = useQueryClient();
  const baseId = useDefaultBase(spaceId)?.id;
  const mayUseAi = useMayUseAi();
  useEffect(() => {
    if (!baseId || !mayUseAi) return;
    const timer = setTimeout(() => void cache.prefetchQuery(startersQuery(baseId, surface)), DELAY_MS);
    return () => clearTimeout(timer);
  }, [cache, baseId, surface, mayUseAi]);
}
