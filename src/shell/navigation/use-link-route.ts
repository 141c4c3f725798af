import { type Href, useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';

import { useGoBack } from './use-go-back';

/**
 * Handles a link that only brings data and shows nothing. `take` reads the data, once. Any web page can open such a link, so
 * the user then goes back to where they were, unless `take` gives another place.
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
