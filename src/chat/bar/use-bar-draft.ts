import { useEffect, useState } from 'react';

import { baseChatKey } from '@/chat-core/transport/base-chat-endpoints';
import { type ComposerDraft, offerText, unsentOf, withdrawOffer } from '@/composer/drafts/composer-draft';
import { useKeptDraft } from '@/composer/drafts/use-kept-draft';

const isEmpty = (draft: ComposerDraft) => {
  const { text, tokens } = unsentOf(draft.getState());
  return !text && !tokens.length;
};

/**
 * What is typed about a base; where that is nothing, what is typed in the chat that the user came from. A screen may offer a
 * text to whoever has typed nothing.
 */
export function useBarDraft(baseId: string, chatId?: string, offered?: string): ComposerDraft {
  const place = `about ${baseId}`;
  const ofBase = useKeptDraft(place);
  const ofChat = useKeptDraft(chatId ? baseChatKey(baseId, chatId) : place);
  const [draft] = useState(isEmpty(ofBase) ? ofChat : ofBase);
  useEffect(() => {
    if (!offered || !isEmpty(draft)) return;
    offerText(draft, offered);
    return () => withdrawOffer(draft);
  }, [draft, offered]);
  return draft;
}
