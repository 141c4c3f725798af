import { useRouter } from 'expo-router';

import { getStartPath } from './start-path';

/** Leaves the screen. If a link has opened it and no screen lies below, this leads to the first screen. */
export function useGoBack() {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.dismissTo(getStartPath()));
}
