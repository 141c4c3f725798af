import { useQueryClient } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';

import { queryKeys } from '@/shell/queries/query-keys';

/**
 * Reads the tree again whenever the user comes back to it. The screen that they have left may have changed the tree, or the
 * last view of a table.
 */
export function useTreeReturnRefresh(baseId: string) {
  const cache = useQueryClient();
  useFocusEffect(
    useCallback(() => {
      if (!baseId) return;
      for (const queryKey of [queryKeys.baseTree(baseId), queryKeys.tableLastViews(baseId)]) {
        void cache.refetchQueries({ queryKey, type: 'active' }, { cancelRefetch: false });
      }
    }, [cache, baseId]),
  );
}
