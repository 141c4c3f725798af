import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { type ComposerDraft, createComposerDraft, unsentOf, type UnsentContent } from './composer-draft';
import { openDraft } from './use-kept-draft';
import type { ComposerToken } from '../marker/composer-token';

export interface DraftHost {
  /** The draft of a host that lives longer than the composer. Without it, the composer makes its own. */
  draft?: ComposerDraft;
  /** Each new text replaces what is typed. */
  initialText?: string;
  /** The chips to begin with, from outside callers. Later changes of this property have no effect. */
  initialTokens?: ComposerToken[];
  onTextChange?: (text: string) => void;
  /** For outside callers. */
  onTokensChange?: (tokens: ComposerToken[]) => void;
}

/** The draft of a composer. Its host hears of all that is not sent yet, how it begins and how it changes. */
export function useComposerDraft({ draft: held, initialText, initialTokens, onTextChange, onTokensChange }: DraftHost) {
  const [own] = useState(() => createComposerDraft(initialText, initialTokens));
  const draft = held ?? own;
  useLayoutEffect(() => openDraft(draft), [draft]);

  const lastInitialText = useRef(initialText);
  useLayoutEffect(() => {
    if (initialText !== undefined && initialText !== lastInitialText.current) draft.setState({ text: initialText });
    lastInitialText.current = initialText;
  }, [draft, initialText]);

  const tell = useEffectEvent((before?: UnsentContent) => {
    const now = unsentOf(draft.getState());
    if (now.text !== before?.text) onTextChange?.(now.text);
    if (now.tokens !== before?.tokens) onTokensChange?.(now.tokens);
  });
  useEffect(() => {
    tell();
    return draft.subscribe((_, before) => tell(unsentOf(before)));
  }, [draft]);

  return draft;
}
