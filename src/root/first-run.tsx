import * as SplashScreen from 'expo-splash-screen';

import { StatusBar } from '@/device/views/status-bar';
import { FirstRunTour } from '@/onboarding/tour/first-run-tour';
import { useSessionStore } from '@/shell/session/session-store';
import { useTheme } from '@/ui/theme';

// A browser gets both components in one file, with the page of the tour that they show.
export { WelcomeTourReplayScreen } from '@/onboarding/tour/welcome-tour-replay-screen';

/** The tour, behind the splash until there is something to see. */
export function FirstRun() {
  const signedIn = useSessionStore((state) => state.status === 'signedIn');
  const { isDark } = useTheme();
  return (
    <>
      <StatusBar style={isDark ? 'light' : 'dark'} />
      <FirstRunTour signedIn={signedIn} onReady={() => SplashScreen.hide()} />
    </>
  );
}
