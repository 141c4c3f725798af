import { useEffect, useState } from 'react';

import { baseChatKey } from '@/chat-core/transport/base-chat-endpoints';
import { type ComposerDraft, hasUnsent, offerText, withdrawOffer } from '@/composer/drafts/composer-draft';
import { useKeptDraft } from '@/composer/drafts/use-kept-draft';

const isEmpty = (draft: ComposerDraft) => !hasUnsent(draft.getState());

/**
 * What is typed about a base; where that is nothing, what is typed in the chat that the user came from. A screen may offer a
 * text to whoever has typed nothing about the base. What they have typed in the chat stays there.
 */
export function useBarDraft(baseId: string, chatId?: string, offered?: string): ComposerDraft {
  const place = `about ${baseId}`;
  const ofBase = useKeptDraft(place);
  const ofChat = useKeptDraft(chatId ? baseChatKey(baseId, chatId) : place);
  const offers = offered !== undefined;
  const choose = () => ({ offers, draft: offers || !isEmpty(ofBase) ? ofBase : ofChat });
  const [choice, setChoice] = useState(choose);
  if (offers !== choice.offers) setChoice(choose);
  const { draft } = choice;
  useEffect(() => {
    if (!offered || !isEmpty(draft)) return;
    offerText(draft, offered);
    return () => withdrawOffer(draft);
  }, [draft, offered]);
  return draft;
}
