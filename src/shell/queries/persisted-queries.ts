import type { Query, QueryState } from '@tanstack/react-query';

import { isRefusal } from './query-client';
import { queryText } from './query-text';

/** How a read is kept for the next start. */
interface StoredRead {
  /** Members that no screen reads and that would lie in clear on the device, wherever they stand in the data. */
  without?: string[];
}

declare module '@tanstack/react-query' {
  interface Register {
    /** A read says here, beside its key, that the next start shall show it, `meta: { stored: {} }`, or must not: `false`. */
    queryMeta: { stored?: StoredRead | false };
  }
}

/** The families that are read, fetched ahead and changed in several places: what holds for all of these stands here. */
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

/** The data of a read as it lies on the device. */
export const storedText = ({ state, ...read }: ReadToStore) => queryText(state.data, storedRead(read)?.without);

/** In characters of its JSON text. */
export const MAX_PERSISTED_PAGE_BYTES = 300 * 1024;

export function shouldPersistQuery(read: ReadToStore): boolean {
  const { queryKey, state } = read;
  const [family, , , part] = queryKey;
  if (state.status !== 'success' || !storedRead(read)) return false;
  if (family === 'chat-starters') return Boolean((state.data as { cards?: unknown[] } | null)?.cards?.length);
  if (family === 'chat-messages') return part !== 'all' && storedText(read).length <= MAX_PERSISTED_PAGE_BYTES;
  return true;
}

/** A read as it last succeeded: an hour without a network must not take the lists off the device. */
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
