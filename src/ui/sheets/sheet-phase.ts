import { useCallback, useEffect, useEffectEvent, useState } from 'react';

import { holdSheets, whenSheetsMayEnter } from './sheet-gate';

/**
 * A sheet waits until no other is on its way out, is open, closes with an animation, and is hiding between the end of
 * that animation and the moment when its owner hears that it is gone.
 */
export type SheetPhase = 'hidden' | 'waiting' | 'open' | 'closing' | 'hiding';

const onWanted: Partial<Record<SheetPhase, SheetPhase>> = { hidden: 'waiting', closing: 'open' };
const onUnwanted: Partial<Record<SheetPhase, SheetPhase>> = { waiting: 'hiding', open: 'closing' };

let isKept = false;

/** For an open sheet that stands in for one that has yet to be loaded. That one is open at once, and doesn't come up anew. */
export function keepPlace() {
  isKept = true;
  return () => void (isKept = false);
}

export const isPlaceKept = () => isKept;

/** Follows `visible`; `hide` is to be called when the closing animation has run to its end. */
export function useSheetPhase(visible: boolean, onClosed?: () => void) {
  const [phase, setPhase] = useState<SheetPhase>(() => (visible && isKept ? 'open' : 'hidden'));
  const next = (visible ? onWanted : onUnwanted)[phase];
  if (next) setPhase(next);

  // Whatever ends the way out (its end, a reopening, an unmount) runs the clean-up, so no sheet can block the others.
  const leaving = phase === 'closing' || phase === 'hiding';
  useEffect(() => (leaving ? holdSheets() : undefined), [leaving]);

  const closed = useEffectEvent(() => onClosed?.());
  useEffect(() => {
    if (phase === 'waiting') return whenSheetsMayEnter(() => setPhase('open'));
    if (phase !== 'hiding') return;
    const turn = setTimeout(() => {
      setPhase('hidden');
      closed();
    });
    return () => clearTimeout(turn);
  }, [phase]);

  // The animation's end is told late: by then the sheet may be wanted again.
  const hide = useCallback(() => setPhase((now) => (now === 'closing' ? 'hiding' : now)), []);
  return { phase, hide };
}
