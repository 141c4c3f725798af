import { useEffect } from 'react';

import type { ErrorSubject, SessionActions } from './session-actions';

/** An error about something goes once that is over, whoever has brought it to its end. */
export function useErrorEnd(actions: SessionActions, subject: ErrorSubject, isOver: boolean): void {
  useEffect(() => {
    if (isOver) actions.dropError(subject);
  }, [actions, subject, isOver]);
}
