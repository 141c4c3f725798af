import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';

import { useSessionStore } from '@/shell/session/session-store';

import { ScreenStack } from './screen-stack';
import { UnreachableScreen } from './unreachable-screen';

/** Decides what the window shows: the splash, the way out of an unreachable server, or the screens. */
export function RootNavigator() {
  const status = useSessionStore((state) => state.status);
  const isReady = status !== 'loading';

  useEffect(() => {
    if (isReady) SplashScreen.hide();
  }, [isReady]);

  if (!isReady) return null;
  if (status === 'unreachable') return <UnreachableScreen />;
  return <ScreenStack />;
}
