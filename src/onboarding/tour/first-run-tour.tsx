import { useEffect, useState } from 'react';

import { usePrefs } from '@/shell/prefs';
import { track } from '@/shell/telemetry/track';

import { WelcomeTour } from './welcome-tour';

interface FirstRunTourProps {
  signedIn: boolean;
  onReady: () => void;
}

/** Stands before everything else until it was seen to its end, and goes on where the user left it. */
export function FirstRunTour({ signedIn, onReady }: FirstRunTourProps) {
  const { setWelcomeTourProgress, completeWelcomeTour } = usePrefs.getState();
  const [{ card, seen }] = useState(() => usePrefs.getState().welcomeTour);
  useEffect(() => track('welcome_tour_shown', { resumed: card > 0 || seen.length > 0 }), [card, seen]);

  function complete() {
    track('welcome_tour_completed', { replay: false });
    completeWelcomeTour();
  }

  return (
    <WelcomeTour
      card={card}
      seen={seen}
      finalAction={signedIn ? 'continue' : 'signIn'}
      onSettled={setWelcomeTourProgress}
      onComplete={complete}
      onGiveUp={completeWelcomeTour}
      onReady={onReady}
    />
  );
}
