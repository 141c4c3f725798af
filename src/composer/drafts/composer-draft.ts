import { createStore } from 'zustand';

import { composeOutgoing } from '../marker/compose-outgoing';
import { type ComposerToken, isUploading } from '../marker/composer-token';
import { draftFromMarkerText } from '../marker/draft-from-marker-text';
import { type MarkerToken, tokenizeMarkers } from '../marker/tokenize-markers';

interface IContent {
  text: string;
  tokens: ComposerToken[];
}

/** What was sent as which message. Unchanged, it is that message still, and the server takes no message twice. */
export interface ISaid {
  id: string;
  message: string;
}

export interface ISentDraft extends IContent {
  said: ISaid;
}

interface IDraftState extends IContent {
  /** What came back of it. */
  said?: ISaid;
  /** On their way: the server may not have them yet. */
  sending: ISentDraft[];
  /** Of the chat that it is for; a new one has none yet. */
  chatKey?: string;
}

/**
 * What is typed into one composer. The page chrome takes a composer down while another page is in front; a host that
 * holds the draft gives it back with its text, its chips and its running uploads.
 */
export const createComposerDraft = (text = '', tokens: ComposerToken[] = [], said?: ISaid, chatKey?: string) =>
  createStore<IDraftState>()(() => ({ text, tokens, said, sending: [], chatKey }));
export type ComposerDraft = ReturnType<typeof createComposerDraft>;

export type UnsentContent = Omit<IDraftState, 'sending' | 'chatKey'>;

const join = (first: IContent, second: IContent): IContent => ({
  text: [first.text, second.text].filter(Boolean).join('\n\n'),
  tokens: [...first.tokens, ...second.tokens],
});

/** All that the server does not have yet: what is typed, and below it what is on its way. */
export function unsentOf({ sending, text, tokens, said }: IDraftState): UnsentContent {
  const typed: UnsentContent = { text, tokens, said };
  if (!sending.length) return typed;
  const isAlone = sending.length === 1 && !typed.text && !typed.tokens.length;
  return { ...[typed, ...sending].reduce(join), said: isAlone ? sending[0].said : undefined };
}

const without = (sent: ISentDraft, { sending }: IDraftState) => sending.filter((one) => one !== sent);

/** The server has the message. */
export const dropSent = (draft: ComposerDraft, sent: ISentDraft) =>
  draft.setState((now) => (now.sending.includes(sent) ? { sending: without(sent, now) } : now));

/** Puts a refused message, as it was, below what is typed by now: the words at hand stay where they are. */
export const giveBack = (draft: ComposerDraft, sent: ISentDraft) =>
  draft.setState((now) =>
    now.sending.includes(sent) ? { ...join(now, sent), said: sent.said, sending: without(sent, now) } : now,
  );

/** Empties the draft when it is, unchanged, a message that the server has. */
export function dropArrived(draft: ComposerDraft, hasArrived: (messageId: string) => boolean): void {
  const { text, tokens, said } = draft.getState();
  if (!said || !hasArrived(said.id)) return;
  const isSame = composeOutgoing(tokens, text) === said.message;
  draft.setState({ said: undefined, ...(isSame && { text: '', tokens: [] }) });
}

const isSendable = (token: ComposerToken) => token.kind === 'marker' || token.status === 'done';

export function describeContent({ text, tokens }: IContent) {
  const hasText = text.trim() !== '';
  return {
    hasContent: hasText || tokens.length > 0,
    canSend: (hasText || tokens.some(isSendable)) && !tokens.some(isUploading),
  };
}

/** Puts a message in place of the draft. A file on its way to the server has no marker yet, so its chip stays. */
export const replaceDraft = (draft: ComposerDraft, message: string) =>
  draft.setState(({ tokens }) => {
    const next = draftFromMarkerText(message);
    return { text: next.text, tokens: [...tokens.filter(isUploading), ...next.tokens] };
  });

export const addChips = (draft: ComposerDraft, ...chips: ComposerToken[]) =>
  draft.setState(({ tokens }) => ({ tokens: [...tokens, ...chips] }));

/** The user has these in every project. */
const OWN_THINGS: MarkerToken['type'][] = ['slashCommand', 'envMention'];

const isOfProject = (token: ComposerToken) =>
  token.kind === 'marker' && tokenizeMarkers(token.marker).some(({ type }) => !OWN_THINGS.includes(type));

/** The message is for another project now, where there is no such table or app. */
export const dropMentions = (draft: ComposerDraft) =>
  draft.setState(({ tokens }) => ({ tokens: tokens.filter((token) => !isOfProject(token)) }));

export const removeChip = (draft: ComposerDraft, key: string) =>
  draft.setState(({ tokens }) => ({ tokens: tokens.filter((token) => token.key !== key) }));
