import { useLayoutEffect, useRef } from 'react';

import type { IRoutineTrigger } from '@/api/routine/routine-trigger';

interface Sent {
  trigger: IRoutineTrigger;
  isSaved?: boolean;
}

/**
 * The trigger as it will be once the last choice is saved. A second choice often comes before the record does, and is made on
 * top of the first; when the save fails, the saved trigger counts again.
 */
export function useLatestTrigger(saved: IRoutineTrigger, save: (trigger: IRoutineTrigger) => Promise<boolean>) {
  const sent = useRef<Sent>(undefined);
  useLayoutEffect(() => {
    if (sent.current?.isSaved) sent.current = undefined;
  }, [saved]);

  return {
    getLatest: () => sent.current?.trigger ?? saved,
    change: async (trigger: IRoutineTrigger) => {
      const mine: Sent = { trigger };
      sent.current = mine;
      mine.isSaved = await save(trigger);
      if (!mine.isSaved && sent.current === mine) sent.current = undefined;
      return mine.isSaved;
    },
  };
}
