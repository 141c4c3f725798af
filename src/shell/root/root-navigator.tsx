import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';

import { ScreenStack } from './screen-stack';
import { UnreachableScreen } from './unreachable-screen';
import { useSessionStore } from '../session/session-store';

/** Decides what the window shows: the splash, the way out of an unreachable server, or the screens. */
export function RootNavigator() {
  const status = useSessionStore((state) => state.status);
  // Only now does a browser know the size of its window: screens that were drawn before would be drawn twice.
  const [isMounted, setMounted] = useState(false);
  useEffect(() => setMounted(true), []);
  const isReady = isMounted && status !== 'loading';

  useEffect(() => {
    if (isReady) SplashScreen.hide();
  }, [isReady]);

  if (!isReady) return null;
  if (status === 'unreachable') return <UnreachableScreen />;
  return <ScreenStack />;
}
