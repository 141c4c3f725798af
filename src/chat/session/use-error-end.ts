import { useEffect } from 'react';

import type { ErrorSubject, SessionActions } from './session-actions';

/** Takes an error away once its subject is over, such as a question that was answered on another device. */
export function useErrorEnd(actions: SessionActions, subject: ErrorSubject, isOver: boolean): void {
  useEffect(() => {
    if (isOver) actions.dropError(subject);
  }, [actions, subject, isOver]);
}
