import { useRouter } from 'expo-router';

import { getStartPath } from './start-path';

/** Leaves the screen, also when a link opened it and nothing lies under it. */
export function useGoBack() {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.dismissTo(getStartPath()));
}
