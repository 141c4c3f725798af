import { useRouter } from 'expo-router';
import { useCallback } from 'react';

import { admitPush } from './push-guard';

type Push = ReturnType<typeof useRouter>['push'];

/** Opens a screen, unless one was opened a moment ago. */
export function usePush(): (...route: Parameters<Push>) => void {
  const router = useRouter();
  return useCallback(
    (...route) => {
      if (admitPush()) router.push(...route);
    },
    [router],
  );
}
