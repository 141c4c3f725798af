import { clearAllDrafts } from '../drafts';
import { usePrefs } from '../prefs';
import { queryClient } from '../query-client';
import { clearPersistedQueries } from '../query-persister';

/** Everything that the client keeps of the signed-in account. What begins to keep something of it gets a line here. */
const forgetters: (() => unknown)[] = [
  () => queryClient.clear(),
  clearPersistedQueries,
  () => usePrefs.getState().forgetAccount(),
  clearAllDrafts,
];

export const forgetAccountData = () => forgetters.forEach((forget) => forget());
