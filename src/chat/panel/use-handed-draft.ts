import { useEffect, useRef } from 'react';

import { isRefused } from '@/composer/is-refused';

import type { SendOutcome } from '../session/session-state';

interface HandedDraft {
  /** What another screen hands over. The next one counts once this one has been cleared. */
  draft?: string;
  /** The chat can take it. */
  ready: boolean;
  send: (text: string) => Promise<SendOutcome>;
  /** It is on its way. */
  onSent?: () => void;
  /** Gets a text that the chat refused. */
  giveBack: (text: string) => void;
}

/** Sends a text that another screen has handed to the chat. */
export function useHandedDraft({ draft, ready, send, onSent, giveBack }: HandedDraft) {
  const isSent = useRef(false);
  useEffect(() => {
    if (!draft) {
      isSent.current = false;
      return;
    }
    if (!ready || isSent.current) return;
    isSent.current = true;
    // The sending lasts as long as the whole reply.
    void isRefused(() => send(draft)).then((refused) => refused && giveBack(draft));
    onSent?.();
  });
}
