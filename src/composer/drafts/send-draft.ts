import { getRandomString } from '@/core/random';

import { type ComposerDraft, dropSent, giveBack, type SentDraft, withoutMessage } from './composer-draft';
import { isRefused } from './is-refused';
import { composeOutgoing } from '../marker/compose-outgoing';
import { isUploading } from '../marker/composer-token';
import { draftFromMarkerText } from '../marker/draft-from-marker-text';

export interface Sending {
  id: string;
  /** The server has the message. */
  onAccepted: () => void;
}

/** Sends a message. If this gives "rejected" or fails, the message goes back into the composer. */
export type OnSend = (message: string, sending: Sending) => unknown;

/** Sends a message and keeps it in the draft until the server has it. */
async function handOver(draft: ComposerDraft, sent: SentDraft, onSend: OnSend): Promise<boolean> {
  const { id, message } = sent.said;
  const refused = await isRefused(() => onSend(message, { id, onAccepted: () => dropSent(draft, sent) }));
  if (refused) giveBack(draft, sent);
  else dropSent(draft, sent);
  return refused;
}

/** Sends what the draft holds, without the files that are still uploading. Gives true if the message came back. */
export function sendDraft(draft: ComposerDraft, onSend: OnSend): Promise<boolean> {
  const { text, tokens, said, sending } = draft.getState();
  const message = composeOutgoing(tokens, text);
  const sent = {
    text,
    tokens: tokens.filter((token) => !isUploading(token)),
    said: said?.message === message && !said.wasTaken ? said : { id: getRandomString(16), message },
  };
  draft.setState({
    ...withoutMessage(tokens),
    offered: undefined,
    said: undefined,
    sending: [...sending, sent],
  });
  return handOver(draft, sent, onSend);
}

/**
 * Sends a message that was written elsewhere, with the id that it may have had there. The same text in this draft is the same
 * message: after a change of the window's width, one composer goes on with the text of another. True when the message came back.
 */
export function sendHanded(
  draft: ComposerDraft,
  message: string,
  onSend: OnSend,
  id = getRandomString(16),
): Promise<boolean> {
  const sent = { ...draftFromMarkerText(message), said: { id, message } };
  draft.setState(({ text, tokens, sending }) => ({
    sending: [...sending, sent],
    ...(composeOutgoing(tokens, text) === message && withoutMessage(tokens)),
  }));
  return handOver(draft, sent, onSend);
}
