import { useNavigationContainerRef, useRouter } from 'expo-router';
import { useCallback } from 'react';

import { countAbove } from './open-screens';
import { admitPush } from './push-guard';

type Route = Parameters<ReturnType<typeof useRouter>['push']>[0];

/** Goes to a screen: back to it if it is open already. A second press within a moment does nothing. */
export function usePush(): (route: Route) => void {
  const router = useRouter();
  const navigation = useNavigationContainerRef();
  return useCallback(
    (route) => {
      if (!admitPush()) return;
      // A screen that is drawn on its own has no navigator around it.
      const above = countAbove(navigation?.getRootState(), route);
      if (above === undefined) router.push(route);
      else if (above) router.dismiss(above);
    },
    [router, navigation],
  );
}
