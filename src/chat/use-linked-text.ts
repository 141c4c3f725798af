import { useEffect } from 'react';

import { type ComposerDraft, offerText } from '@/composer/drafts/composer-draft';

/**
 * Puts the text of an address into the composer. Any web page may have written it, so it is the user's to send, and every
 * character of it shows: a chip would hide what its marker tells the agent.
 */
export function useLinkedText(draft: ComposerDraft, linked = '') {
  useEffect(() => {
    if (!draft.getState().text.includes(linked)) offerText(draft, linked, true);
  }, [draft, linked]);
}
