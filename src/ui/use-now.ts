import { useEffect, useState } from 'react';

import { onReturn } from '@/device/interruptions';

/** The current time, to the minute. */
export function useNow(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const update = () => setNow(Date.now());
    const timer = setInterval(update, 60_000);
    // The timer stands still while the device sleeps.
    const stopListening = onReturn(update);
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, []);
  return now;
}
