import { useEffect } from 'react';

import type { ComposerDraft } from '@/composer/drafts/composer-draft';

/**
 * Puts the text of an address into the composer. Any web page may have written it, so it is the user's to send, and every
 * character of it shows: a chip would hide what its marker tells the agent. It stands first, for what the user has typed
 * could be longer than the composer is high.
 */
export function useLinkedText(draft: ComposerDraft, linked = '') {
  useEffect(() => {
    draft.setState(({ text }) => (text.includes(linked) ? {} : { text: [linked, text].filter(Boolean).join('\n\n') }));
  }, [draft, linked]);
}
