import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';

import type { AppRecord } from '@/data/bases/app-query';
import { runAfterTransition } from '@/shell/navigation/run-after-transition';
import { usePrefs } from '@/shell/prefs';
import { sessionSignal } from '@/shell/session/session-signal';

/** Notes that the user knows of all that was done to an app while it was in front, by themselves or by others. */
export function useSeenApp({ id, lastModifiedTime }: Partial<Pick<AppRecord, 'id' | 'lastModifiedTime'>> = {}) {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || !id) return;
    const session = sessionSignal();
    const note = () => void (session.aborted || usePrefs.getState().markChatOpened(id));
    const cancel = runAfterTransition(note);
    return () => {
      cancel();
      note();
    };
  }, [isFocused, id, lastModifiedTime]);
}
