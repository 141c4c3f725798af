import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { type ComposerDraft, createComposerDraft } from './composer-draft';
import type { ComposerToken } from '../marker/composer-token';

export interface DraftHost {
  /** Held by a host that outlives the composer; without it the composer makes its own. */
  draft?: ComposerDraft;
  /** Each new text replaces what is typed. */
  initialText?: string;
  /** Read once. */
  initialTokens?: ComposerToken[];
  onTextChange?: (text: string) => void;
  onTokensChange?: (tokens: ComposerToken[]) => void;
}

/** The draft of a composer. Its host hears how it begins and of every change. */
export function useComposerDraft({ draft: held, initialText, initialTokens, onTextChange, onTokensChange }: DraftHost) {
  const [draft] = useState(() => held ?? createComposerDraft(initialText, initialTokens));

  const lastInitialText = useRef(initialText);
  useLayoutEffect(() => {
    if (initialText !== undefined && initialText !== lastInitialText.current) draft.setState({ text: initialText });
    lastInitialText.current = initialText;
  }, [draft, initialText]);

  const tellText = useEffectEvent(() => onTextChange?.(draft.getState().text));
  const tellTokens = useEffectEvent(() => onTokensChange?.(draft.getState().tokens));
  useEffect(() => {
    tellText();
    tellTokens();
    return draft.subscribe((now, before) => {
      if (now.text !== before.text) tellText();
      if (now.tokens !== before.tokens) tellTokens();
    });
  }, [draft]);

  return draft;
}
