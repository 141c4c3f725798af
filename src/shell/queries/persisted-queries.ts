import type { Query, QueryState } from '@tanstack/react-query';

import { isRefusal } from './query-client';
import { queryText } from './query-text';

/** How a read is stored for the next start. */
interface StoredRead {
  /**
   * Members that are left out wherever they stand in the data. No screen needs them, and they would lie on the device
   * unencrypted.
   */
  without?: string[];
}

declare module '@tanstack/react-query' {
  interface Register {
    /**
     * A read can say here whether it is stored for the next start: `meta: { stored: {} }` stores it, and `stored: false` does
     * not.
     */
    queryMeta: { stored?: StoredRead | false };
  }
}

/** The families of reads that are stored. They are listed here because each of them is used in several places. */
const STORED_FAMILIES = new Map<unknown, StoredRead>(
  Object.entries({
    me: {},
    spaces: {},
    bases: {},
    'recent-bases': {},
    'space-home': {},
    'chat-history': {},
    'chat-messages': {},
    'chat-starters': {},
    'pinned-chats': {},
    'recent-chats': {},
    'archived-chats': {},
    'app-list': {},
    app: { without: ['accessToken', 'projectToken'] },
    'base-tree': {},
    'table-last-views': {},
    'base-permission': {},
    'public-setting': {},
    'ai-config': {},
    workflows: {},
    workflow: {},
    'table-fields': {},
    'table-views': { without: ['password'] },
  }),
);

type ReadToStore = Pick<Query, 'queryKey' | 'state'> & Partial<Pick<Query, 'meta'>>;

const storedRead = ({ queryKey: [family], meta }: Omit<ReadToStore, 'state'>) =>
  (meta?.stored ?? STORED_FAMILIES.get(family)) || undefined;

/** The data of a read in the form in which the device stores them. */
export const storedText = ({ state, ...read }: ReadToStore) => queryText(state.data, storedRead(read)?.without);

/** The number of characters in its JSON text. */
export const MAX_PERSISTED_PAGE_BYTES = 300 * 1024;

export function shouldPersistQuery(read: ReadToStore): boolean {
  const { queryKey, state } = read;
  const [family, , , part] = queryKey;
  if (state.status !== 'success' || !storedRead(read)) return false;
  if (family === 'chat-starters') return Boolean((state.data as { cards?: unknown[] } | null)?.cards?.length);
  if (family === 'chat-messages') return part !== 'all' && storedText(read).length <= MAX_PERSISTED_PAGE_BYTES;
  return true;
}

/**
 * The state of a read after its last success. Without this, an hour without a network would remove the lists from the device.
 */
export function lastSuccess(state: QueryState): QueryState {
  if (state.data === undefined || isRefusal(state.error)) return state;
  return {
    ...state,
    status: 'success',
    fetchStatus: 'idle',
    error: null,
    fetchFailureCount: 0,
    fetchFailureReason: null,
  };
}
