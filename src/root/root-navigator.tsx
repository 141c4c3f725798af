import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';

import { usePrefs } from '@/shell/prefs';
import { useSessionStore } from '@/shell/session/session-store';
import { later } from '@/ui/load-later';

import { MissingFirstRun } from './missing-parts';
import { ScreenStack } from './screen-stack';
import { UnreachableScreen } from './unreachable-screen';

const FirstRun = later(() => import('./first-run'), 'FirstRun', MissingFirstRun);

/** Decides what the window shows: the splash, the tour, the way out of an unreachable server, or the screens. */
export function RootNavigator() {
  const status = useSessionStore((state) => state.status);
  const isToured = usePrefs((prefs) => prefs.welcomeTour.done);
  const isReady = status !== 'loading';

  useEffect(() => {
    if (isReady && isToured) SplashScreen.hide();
  }, [isReady, isToured]);

  if (!isReady) return null;
  if (!isToured) return <FirstRun />;
  if (status === 'unreachable') return <UnreachableScreen />;
  return <ScreenStack />;
}
