import { onAccountGone } from '@/shell/session/account-data';

/**
 * Texts that a screen of the client hands to the chat that it opens, by the id of the chat or of the app. They don't travel
 * in the address: any web page can link to a chat, and must not speak to the agent in the user's name.
 */
const drafts = new Map<string, string>();

export const handDraft = (id: string, text: string) => void drafts.set(id, text);
export const handedDraft = (id: string) => drafts.get(id);
export const dropHandedDraft = (id: string) => void drafts.delete(id);

onAccountGone(() => drafts.clear());
