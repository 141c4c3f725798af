import { useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';

import type { IGetBaseItem } from '@/api/base/get-base';
import { LastVisitResourceType } from '@/api/user/last-visit/last-visit';
import { updateUserLastVisit } from '@/api/user/last-visit/update-user-last-visit';
import { inTurn } from '@/shell/in-turn';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

/** Gives the function that remembers a base as the one used last, on the device and on the server. */
export function useMarkBaseVisited() {
  const cache = useQueryClient();
  return useCallback(
    ({ id, spaceId }: Pick<IGetBaseItem, 'id' | 'spaceId'>) => {
      usePrefs.getState().setLastBaseId(id);
      const visit = { resourceType: LastVisitResourceType.Base, resourceId: id, parentResourceId: spaceId };
      inTurn('last-base', async () => updateUserLastVisit(visit)).then(
        () => readAgain(cache, queryKeys.recentBases),
        // A visit that is not reported does no harm: it only sorts lists.
        () => {},
      );
    },
    [cache],
  );
}
