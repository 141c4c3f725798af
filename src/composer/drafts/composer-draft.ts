import { createStore } from 'zustand';

import type { ComposerToken } from '../marker/composer-token';
import { draftFromMarkerText } from '../marker/draft-from-marker-text';

interface IDraft {
  text: string;
  tokens: ComposerToken[];
}

/**
 * What is typed into one composer. The page chrome takes a composer down while another page is in front; a host that
 * holds the draft gives it back with its text, its chips and its running uploads.
 */
export const createComposerDraft = (text = '', tokens: ComposerToken[] = []) =>
  createStore<IDraft>()(() => ({ text, tokens }));
export type ComposerDraft = ReturnType<typeof createComposerDraft>;

const isUploading = (token: ComposerToken) => token.kind === 'attachment' && token.status === 'uploading';
const isSendable = (token: ComposerToken) => token.kind === 'marker' || token.status === 'done';

export function contentOf({ text, tokens }: IDraft) {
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

/** Brings a refused message back, as far as nothing new has taken its place. */
export const restoreDraft = (draft: ComposerDraft, message: string) =>
  draft.setState(({ text, tokens }) => {
    const refused = draftFromMarkerText(message);
    return { text: text || refused.text, tokens: tokens.length ? tokens : refused.tokens };
  });

/** Adds a message below what the draft holds. */
export const addToDraft = (draft: ComposerDraft, message: string) =>
  draft.setState(({ text, tokens }) => {
    const added = draftFromMarkerText(message);
    return { text: [text, added.text].filter(Boolean).join('\n\n'), tokens: [...tokens, ...added.tokens] };
  });

export const addChips = (draft: ComposerDraft, ...chips: ComposerToken[]) =>
  draft.setState(({ tokens }) => ({ tokens: [...tokens, ...chips] }));

export const removeChip = (draft: ComposerDraft, key: string) =>
  draft.setState(({ tokens }) => ({ tokens: tokens.filter((token) => token.key !== key) }));
