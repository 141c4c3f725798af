import type { RefObject } from 'react';

import type { QueuedItem } from '@/chat-core/queue/queued-item';
import type { ComposerHandle } from '@/composer/composer';
import { addToDraft, type ComposerDraft, replaceDraft } from '@/composer/drafts/composer-draft';
import type { DraftHost } from '@/composer/drafts/use-composer-draft';
import { isRefused } from '@/composer/is-refused';
import { composeOutgoing } from '@/composer/marker/compose-outgoing';

import type { ChatSessionQueue } from '../session/session-state';

interface QueueEditOptions extends Pick<DraftHost, 'onTextChange' | 'onTokensChange'> {
  draft: ComposerDraft;
  queue?: Pick<ChatSessionQueue, 'remove'>;
  composer: RefObject<ComposerHandle | null>;
  onSend: (message: string) => unknown;
}

/** Takes a message out of the queue and into the composer. What was typed there goes into the queue in its place. */
export function useQueueEdit({ queue, draft, composer, onSend, onTextChange, onTokensChange }: QueueEditOptions) {
  // A composer that is gone meanwhile tells its host nothing.
  const keepDraft = () => {
    const { text, tokens } = draft.getState();
    onTextChange?.(text);
    onTokensChange?.(tokens);
  };

  return async ({ id, text }: QueuedItem) => {
    if (!(await queue?.remove(id))) return;
    const { tokens, text: typed } = draft.getState();
    const message = composeOutgoing(tokens, typed).trim();
    const refusal = message && isRefused(() => onSend(message));
    // The sending may last as long as a whole reply.
    if (composer.current) composer.current.setText(text);
    else replaceDraft(draft, text);
    keepDraft();
    if (!(await refusal)) return;
    addToDraft(draft, message);
    keepDraft();
  };
}
