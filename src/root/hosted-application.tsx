import { usePathname } from 'expo-router';

import { webShellIsUp } from '@/onboarding/gate/onboarding-gate';
import { useOnboardingGate } from '@/onboarding/gate/use-onboarding-gate';
import { WebShellLayer } from '@/web-shell/web-shell-layer';
import { selectServedKey, useShellStore } from '@/web-shell/web-shell-store';

// A browser gets both in one file: the layer draws the pages for which the screen has a place.
export { WebRoute } from '@/web-shell/web-route';

/** The hosted web application, once the user may want a page of it. */
export function HostedApplication() {
  const gate = useOnboardingGate();
  const inOnboarding = usePathname().startsWith('/onboarding');
  const serving = useShellStore((state) => selectServedKey(state) !== undefined);
  return webShellIsUp({ gate, inOnboarding, serving }) && <WebShellLayer />;
}
