import { useEffect, useState } from 'react';

import type { GateDeadline } from './gate';

export interface GateCountdown {
  remainingMs: number;
  /** How much of the whole time is left, from 1 down to 0. */
  fraction: number;
  timeoutMs: number;
  /** In milliseconds since the epoch. */
  endsAt: number;
}

/**
 * Counts down the time that is left to answer a gate; `key` tells which one is shown. It never begins with more than
 * the gate's whole time, even if the clocks of server and device differ.
 */
export function useGateCountdown(deadline?: Partial<GateDeadline>, key?: string): GateCountdown | null {
  const [clock, setClock] = useState(() => ({ startedAt: Date.now(), now: Date.now() }));
  const { timeoutMs, expiresAt } = deadline ?? {};
  const isRunning = !!key && !!timeoutMs && !!expiresAt;

  useEffect(() => {
    if (!isRunning) return undefined;
    const startedAt = Date.now();
    const tick = () => setClock({ startedAt, now: Date.now() });
    tick();
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, [isRunning, key]);

  if (!isRunning) return null;
  const endsAt = Math.min(expiresAt, clock.startedAt + timeoutMs);
  const remainingMs = Math.min(Math.max(endsAt - clock.now, 0), timeoutMs);
  return { remainingMs, fraction: remainingMs / timeoutMs, timeoutMs, endsAt };
}
