import { createStore } from 'zustand';

import { composeOutgoing } from '../marker/compose-outgoing';
import { type ComposerToken, isUploading } from '../marker/composer-token';
import { draftFromMarkerText } from '../marker/draft-from-marker-text';
import { type MarkerToken, tokenizeMarkers } from '../marker/tokenize-markers';

interface Content {
  text: string;
  tokens: ComposerToken[];
}

/** What was sent as which message. Unchanged, it is that message still, and the server takes no message twice. */
export interface Said {
  id: string;
  message: string;
}

export interface SentDraft extends Content {
  said: Said;
}

interface DraftState extends Content {
  /** What came back of it. */
  said?: Said;
  /** What a page or a card has put above or below the text. As long as nobody changes it, it is not the user's. */
  offered?: { text: string; isAbove: boolean };
  /** On their way: the server may not have them yet. */
  sending: SentDraft[];
  /** Where it is typed, such as a chat. */
  chatKey?: string;
  /** Of a message for a new chat. */
  projectId?: string;
}

/**
 * What is typed into one composer. The page chrome takes a composer down while another page is in front; a host that
 * holds the draft gives it back with its text, its chips and its running uploads.
 */
export const createComposerDraft = (text = '', tokens: ComposerToken[] = []) =>
  createStore<DraftState>()(() => ({ text, tokens, sending: [] }));
export type ComposerDraft = ReturnType<typeof createComposerDraft>;

export type UnsentContent = Pick<DraftState, 'text' | 'tokens' | 'said' | 'projectId'>;

const BREAK = '\n\n';

const joinTexts = (...texts: string[]) => texts.filter(Boolean).join(BREAK);

const join = (first: Content, second: Content): Content => ({
  text: joinTexts(first.text, second.text),
  tokens: [...first.tokens, ...second.tokens],
});

/** The text without an offer that nobody has changed or gone on with. */
function typedText({ text, offered }: DraftState): string {
  if (!offered) return text;
  if (text === offered.text) return '';
  const length = offered.text.length + BREAK.length;
  if (offered.isAbove) return text.startsWith(offered.text + BREAK) ? text.slice(length) : text;
  return text.endsWith(BREAK + offered.text) ? text.slice(0, -length) : text;
}

/**
 * Puts a text below what is typed, in place of the last offer. One that a stranger may have written stands above, where it is
 * seen however much is typed.
 */
export const offerText = (draft: ComposerDraft, text: string, isFromStranger = false) =>
  draft.setState((now) => {
    const typed = typedText(now);
    return {
      text: isFromStranger ? joinTexts(text, typed) : joinTexts(typed, text),
      offered: { text, isAbove: isFromStranger },
    };
  });

/** An offer goes with its page, unless somebody has changed it. */
export const withdrawOffer = (draft: ComposerDraft) =>
  draft.setState((now) => ({ text: typedText(now), offered: undefined }));

/** All that the server does not have yet: what is typed, and below it what is on its way. */
export function unsentOf(now: DraftState): UnsentContent {
  const { sending, tokens, said, projectId } = now;
  const typed: UnsentContent = { text: typedText(now), tokens, said, projectId };
  if (!sending.length) return typed;
  const isAlone = sending.length === 1 && !typed.text && !typed.tokens.length;
  return { ...typed, ...[typed, ...sending].reduce(join), said: isAlone ? sending[0].said : undefined };
}

const without = (sent: SentDraft, { sending }: DraftState) => sending.filter((one) => one !== sent);

/** The server has the message. */
export const dropSent = (draft: ComposerDraft, sent: SentDraft) =>
  draft.setState((now) => (now.sending.includes(sent) ? { sending: without(sent, now) } : now));

const withMessage = (now: DraftState, message: Content) => ({
  ...join({ ...now, text: typedText(now) }, message),
  offered: undefined,
});

/** Puts words below what is typed by now, which stays where it is. */
export const addMessage = (draft: ComposerDraft, message: string) =>
  draft.setState((now) => withMessage(now, draftFromMarkerText(message)));

/** Moves a message that has come back to another composer, where it is still the same message. */
export function moveMessage(from: ComposerDraft, to: ComposerDraft): void {
  const { text, tokens, said } = from.getState();
  from.setState({ text: '', tokens: [], said: undefined });
  to.setState((now) => ({ ...withMessage(now, { text, tokens }), said }));
}

/** Puts a refused message below what is typed by now. */
export const giveBack = (draft: ComposerDraft, sent: SentDraft) =>
  draft.setState((now) =>
    now.sending.includes(sent) ? { ...withMessage(now, sent), said: sent.said, sending: without(sent, now) } : now,
  );

/** A draft whose message is said. A file on its way to the server is no part of one yet, so its chip stays. */
export const withoutMessage = (tokens: ComposerToken[]): Content => ({ text: '', tokens: tokens.filter(isUploading) });

/** Takes the message out of the draft when it is, unchanged, one that the server has. */
export function dropArrived(draft: ComposerDraft, hasArrived: (messageId: string) => boolean): void {
  const { text, tokens, said } = draft.getState();
  if (!said || !hasArrived(said.id)) return;
  const isSame = composeOutgoing(tokens, text) === said.message;
  draft.setState({ said: undefined, ...(isSame && withoutMessage(tokens)) });
}

const isSendable = (token: ComposerToken) => token.kind === 'marker' || token.status === 'done';

export function describeContent({ text, tokens }: Content) {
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

/** Tells for which project the message is. What it mentions of another one, such as a table, stays behind. */
export const aimDraft = (draft: ComposerDraft, projectId: string) =>
  draft.setState(({ tokens, projectId: last = projectId }) => ({
    projectId,
    tokens: last === projectId ? tokens : tokens.filter((token) => !isOfProject(token)),
  }));

export const removeChip = (draft: ComposerDraft, key: string) =>
  draft.setState(({ tokens }) => ({ tokens: tokens.filter((token) => token.key !== key) }));
