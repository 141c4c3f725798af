import { useMutation, useQueryClient } from '@tanstack/react-query';

import type { IGetBaseItem } from '@/api/base/get-base';
import { updateBasePersonalOrder } from '@/api/base/update-base-personal-order';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

import { changeAhead } from '../chats/change-ahead';
import { type CachedHome, reorderHomeProjects } from '../lists/home-pages';
import { type OrderAnchor, reorderBases } from '../lists/order-anchor';

const FAMILIES = [queryKeys.bases, queryKeys.spaceHomeAll];

const mutationKey = ['move base'];

/** Moves a base in the user's own order. The lists show it at once, and take it back when the server refuses. */
export function useReorderBases() {
  const cache = useQueryClient();
  return useMutation({
    mutationKey,
    // Each move names a neighbour, which has to stand where the user saw it.
    scope: { id: 'moves of bases' },
    mutationFn: (move: OrderAnchor & { baseId: string }) => updateBasePersonalOrder(move),
    onMutate: ({ baseId, anchorId, position }) =>
      changeAhead(cache, FAMILIES, () => {
        cache.setQueriesData<IGetBaseItem[]>(
          { queryKey: queryKeys.bases },
          (bases) => bases && reorderBases(bases, baseId, anchorId, position),
        );
        cache.setQueriesData<CachedHome>(
          { queryKey: queryKeys.spaceHomeAll },
          (home) => home && reorderHomeProjects(home, baseId, anchorId, position),
        );
      }),
    onError: (_error, _move, undo) => undo?.(),
    // Before the last one is made, the server's order would take the others back.
    onSettled: () => (cache.isMutating({ mutationKey }) > 1 ? undefined : readAgain(cache, ...FAMILIES)),
  });
}
