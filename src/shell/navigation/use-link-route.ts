import { type Href, useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';

import { useGoBack } from './use-go-back';

/**
 * For a route that shows nothing and only takes, once, what a link brings. Any page can open it, so the screens below stay
 * as they are. `take` may give another place to go on at.
 */
export function useLinkRoute(take: () => string | undefined) {
  const router = useRouter();
  const goBack = useGoBack();
  const isDone = useRef(false);
  useEffect(() => {
    if (isDone.current) return;
    isDone.current = true;
    const place = take();
    if (place) router.replace(place as Href);
    else goBack();
  });
}
