import { onAccountGone } from '../session/account-data';

/**
 * What the user pressed was called so, by the id of what it opens: the screen there has a title at once. The address does not
 * say it, for any web page can write one, and its words would stand in the client's own bar.
 */
const names = new Map<string, string>();

export const noteName = (id: string, name: string) => void (name && names.set(id, name));
export const knownName = (id: string) => names.get(id);

onAccountGone(() => names.clear());
