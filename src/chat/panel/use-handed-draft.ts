import { useEffect, useRef } from 'react';

import type { ComposerDraft } from '@/composer/drafts/composer-draft';
import { type OnSend, sendHanded } from '@/composer/drafts/send-draft';

interface HandedDraft {
  /** What another screen hands over. The next one counts once this one has been cleared. */
  handed?: string;
  /** The chat can take it. */
  ready: boolean;
  send: OnSend;
  /** It is on its way. */
  onSent?: () => void;
  /** Keeps the text until the server has it, and gets it back when that refuses it. */
  draft: ComposerDraft;
}

/** Sends a text that another screen has handed to the chat. */
export function useHandedDraft({ handed, ready, send, onSent, draft }: HandedDraft) {
  const isSent = useRef(false);
  useEffect(() => {
    if (!handed) {
      isSent.current = false;
      return;
    }
    if (!ready || isSent.current) return;
    isSent.current = true;
    // The sending lasts as long as the whole reply.
    void sendHanded(draft, handed, send);
    onSent?.();
  });
}
