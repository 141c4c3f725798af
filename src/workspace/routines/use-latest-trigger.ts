import { useLayoutEffect, useRef } from 'react';

import type { IRoutineTrigger } from '@/api/routine/routine-trigger';

/** Gives the trigger that the user wants, made of what the server has by then. */
type TriggerChange = (now: IRoutineTrigger) => IRoutineTrigger;

interface Sent {
  trigger: IRoutineTrigger;
  isSaved?: boolean;
}

/**
 * The trigger as it will be once the last choice is saved. A second choice often comes before the record does, and is made on
 * top of the first; when the save fails, the saved trigger counts again.
 */
export function useLatestTrigger(saved: IRoutineTrigger, save: (change: TriggerChange) => Promise<boolean>) {
  const sent = useRef<Sent>(undefined);
  useLayoutEffect(() => {
    if (sent.current?.isSaved) sent.current = undefined;
  }, [saved]);

  return {
    getLatest: () => sent.current?.trigger ?? saved,
    change: async (trigger: IRoutineTrigger, change: TriggerChange = () => trigger) => {
      const mine: Sent = { trigger };
      sent.current = mine;
      mine.isSaved = await save(change);
      if (!mine.isSaved && sent.current === mine) sent.current = undefined;
      return mine.isSaved;
    },
  };
}
