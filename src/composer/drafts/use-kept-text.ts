import { useEffect, useEffectEvent, useState } from 'react';

import { signedInId } from '@/shell/session/signed-in-id';

import { clearDraft } from './drafts';
import { useChatDraft } from './use-chat-draft';

/** The server has the text of this field now, or its user has given it up. */
export const forgetText = (place: string) => clearDraft(signedInId() ?? '', place);

/**
 * The text of a field in a form, which begins with the saved one. Who closes the form gives up what they typed, unless it's on
 * its way to the server (`isSaving`). The form opens with it again after an accident alone: saving failed after the form was
 * closed, or the session or the client ended while it was open. By then somebody else may have saved another text, which comes
 * first. `place` names the field.
 */
export function useKeptText(place: string, saved = '', isSaving = false) {
  const { initial, keep } = useChatDraft(place);
  const [text, setText] = useState((initial?.over?.includes(saved) && initial.text) || saved);
  const change = (next: string) => {
    setText(next);
    keep({ text: next === saved ? '' : next, over: [saved] });
  };
  // A session that has ended takes the form along as well. Nobody is signed in then, and so nothing is forgotten.
  const leave = useEffectEvent(() => !isSaving && forgetText(place));
  useEffect(() => () => void leave(), []);
  return [text, change] as const;
}
