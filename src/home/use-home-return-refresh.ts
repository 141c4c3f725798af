import { useQueryClient } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';

import { homeReturnKeys } from '@/data/lists/home-keys';
import { useStableHandler } from '@/ui/use-stable-handler';

import type { HomeFilter } from './model/home-filter';

/**
 * Reads the lists of the home again when the user comes back to it. When the home opens, they have only just been read.
 */
export function useHomeReturnRefresh(spaceId: string | undefined, filter: HomeFilter) {
  const cache = useQueryClient();
  const wasFocused = useRef(false);

  const refresh = useStableHandler(() => {
    for (const queryKey of homeReturnKeys(filter, spaceId)) {
      void cache.refetchQueries({ queryKey, type: 'active', stale: true }, { cancelRefetch: false });
    }
  });
  useFocusEffect(
    useCallback(() => {
      if (wasFocused.current) refresh();
      wasFocused.current = true;
    }, [refresh]),
  );
}
