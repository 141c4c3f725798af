import { createStore } from 'zustand';

import { composeOutgoing } from '../marker/compose-outgoing';
import { type ComposerToken, isUploading } from '../marker/composer-token';
import { draftFromMarkerText } from '../marker/draft-from-marker-text';
import { type MarkerToken, tokenizeMarkers } from '../marker/tokenize-markers';

interface Content {
  text: string;
  tokens: ComposerToken[];
}

/**
 * A message that was sent, with its id. If the user sends the same text again, it keeps the id, and the server does not take
 * it twice.
 */
export interface Said {
  id: string;
  message: string;
  /** The server has had the message and lost it. Under the same id, it might not take it any more. */
  wasTaken?: boolean;
}

export interface SentDraft extends Content {
  said: Said;
}

interface DraftState extends Content {
  /** The last message that came back. The draft is still that message until the user changes it. */
  said?: Said;
  /** A text that a page or a card has put above or below the typed text. It becomes the user's own when they change it. */
  offered?: { text: string; isAbove: boolean };
  /** How many messages have come back below a text that was being typed. */
  returned: number;
  /** Messages that were sent, and that the server may not have yet. */
  sending: SentDraft[];
  /** The place where the draft is typed, such as a chat. */
  chatKey?: string;
  /** The project that a message for a new chat is about. */
  projectId?: string;
  /** Chips that refer to other projects. They are there again when the message is for their project. */
  elsewhere?: Record<string, ComposerToken[]>;
  /** The stored text with which this window of the browser has opened the draft. */
  openedWith?: string;
}

/**
 * Holds what is typed into one composer. A composer is taken down while another page is in front. A host that keeps the draft
 * gives the text, the chips and the running uploads back to the next composer.
 */
export const createComposerDraft = (text = '', tokens: ComposerToken[] = []) =>
  createStore<DraftState>()(() => ({ text, tokens, returned: 0, sending: [] }));
export type ComposerDraft = ReturnType<typeof createComposerDraft>;

export type UnsentContent = Pick<DraftState, 'text' | 'tokens' | 'said' | 'projectId' | 'elsewhere' | 'openedWith'>;

const BREAK = '\n\n';

const joinTexts = (...texts: string[]) => texts.filter((text) => text.trim()).join(BREAK);

const join = (first: Content, second: Content): Content => ({
  text: joinTexts(first.text, second.text),
  tokens: [...first.tokens, ...second.tokens],
});

/** The text without the offered one, unless the user has changed or continued that. */
function typedText({ text, offered }: DraftState): string {
  if (!offered) return text;
  if (text === offered.text) return '';
  const length = offered.text.length + BREAK.length;
  if (offered.isAbove) return text.startsWith(offered.text + BREAK) ? text.slice(length) : text;
  return text.endsWith(BREAK + offered.text) ? text.slice(0, -length) : text;
}

/**
 * Puts a text below what is typed, in place of the last offered one. A text that a stranger may have written goes above
 * instead, where the user sees it however much they have typed.
 */
export const offerText = (draft: ComposerDraft, text: string, isFromStranger = false) =>
  draft.setState((now) => {
    const typed = typedText(now);
    return {
      text: isFromStranger ? joinTexts(text, typed) : joinTexts(typed, text),
      offered: { text, isAbove: isFromStranger },
    };
  });

/** Removes the offered text when its page is left, unless the user has changed it. */
export const withdrawOffer = (draft: ComposerDraft) =>
  draft.setState((now) => ({ text: typedText(now), offered: undefined }));

/** Everything that the server does not have yet: the typed text, and below it the messages on their way. */
export function unsentOf(now: DraftState): UnsentContent {
  const { sending, tokens, said, projectId, elsewhere, openedWith } = now;
  const typed: UnsentContent = { text: typedText(now), tokens, said, projectId, elsewhere, openedWith };
  if (!sending.length) return typed;
  const isAlone = sending.length === 1 && !typed.text && !typed.tokens.length;
  return { ...typed, ...[typed, ...sending].reduce(join), said: isAlone ? sending[0].said : undefined };
}

export function hasUnsent(now: DraftState): boolean {
  const { text, tokens } = unsentOf(now);
  return text !== '' || tokens.length > 0;
}

const without = (sent: SentDraft, { sending }: DraftState) => sending.filter((one) => one !== sent);

/** The server has the message. */
export const dropSent = (draft: ComposerDraft, sent: SentDraft) =>
  draft.setState((now) =>
    now.sending.includes(sent) ? { sending: without(sent, now), elsewhere: undefined, openedWith: undefined } : now,
  );

function withMessage(now: DraftState, message: Content) {
  const text = typedText(now);
  return { ...join({ ...now, text }, message), offered: undefined, returned: now.returned + (text ? 1 : 0) };
}

/** Puts words below what is typed by now, which stays where it is. */
export const addMessage = (draft: ComposerDraft, message: string) =>
  draft.setState((now) => withMessage(now, draftFromMarkerText(message)));

/** Gives a message back that the server has lost after it had taken it. */
export const addLost = (draft: ComposerDraft, message: string, id: string) =>
  draft.setState((now) => ({
    ...withMessage(now, draftFromMarkerText(message)),
    said: { id, message, wasTaken: true },
  }));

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

/** An empty draft that keeps the files which are still uploading, as they were no part of the message. */
export const withoutMessage = (tokens: ComposerToken[]): Content => ({ text: '', tokens: tokens.filter(isUploading) });

/** Empties the draft if it holds a message that the server has received after all, and the user has not changed it. */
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

/** Replaces the draft by a message. Files that are still uploading stay, as no message can refer to them yet. */
export const replaceDraft = (draft: ComposerDraft, message: string) =>
  draft.setState(({ tokens }) => {
    const next = draftFromMarkerText(message);
    return { text: next.text, tokens: [...tokens.filter(isUploading), ...next.tokens] };
  });

export const addChips = (draft: ComposerDraft, ...chips: ComposerToken[]) =>
  draft.setState(({ tokens }) => ({ tokens: [...tokens, ...chips] }));

/** What the user can refer to in every project: skills and their own variables. */
const OWN_THINGS: MarkerToken['type'][] = ['slashCommand', 'envMention'];

const isOfProject = (token: ComposerToken) =>
  token.kind === 'marker' && tokenizeMarkers(token.marker).some(({ type }) => !OWN_THINGS.includes(type));

/** Sets the project that the message is for. Chips that refer to another one, such as a table, wait for that project. */
export const aimDraft = (draft: ComposerDraft, projectId: string) =>
  draft.setState(({ tokens, projectId: last = projectId, elsewhere }) => {
    if (last === projectId) return { projectId };
    const { [projectId]: returning = [], ...others } = elsewhere ?? {};
    const leaving = tokens.filter(isOfProject);
    return {
      projectId,
      tokens: [...tokens.filter((token) => !isOfProject(token)), ...returning],
      elsewhere: leaving.length ? { ...others, [last]: leaving } : others,
    };
  });

export const removeChip = (draft: ComposerDraft, key: string) =>
  draft.setState(({ tokens }) => ({ tokens: tokens.filter((token) => token.key !== key) }));
