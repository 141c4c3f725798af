import { onAccountGone } from '../session/account-data';

/**
 * The names of things that the user has pressed, by the id of what opens. So the new screen has a title at once. The name must
 * not travel in the address: any web page can open one, and could put its own words into the client's bar.
 */
const names = new Map<string, string>();

export const noteName = (id: string, name: string) => void (name && names.set(id, name));
export const knownName = (id: string) => names.get(id);

onAccountGone(() => names.clear());
