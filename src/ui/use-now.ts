import { useEffect, useState } from 'react';

import { onReturn } from '@/device/interruptions';

/** The current time, to the minute. Where `goesOn` is false, it stays as it was. */
export function useNow(goesOn = true): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!goesOn) return;
    const update = () => setNow(Date.now());
    const timer = setInterval(update, 60_000);
    // The timer stands still while the device sleeps.
    const stopListening = onReturn(update);
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, [goesOn]);
  return now;
}
