import type { Query, QueryState } from '@tanstack/react-query';

import { isRefusal } from './query-client';
import { queryText } from './query-text';

/** The families of reads that the next start shows at once. */
const PERSISTED = new Set<unknown>([
  'me',
  'spaces',
  'bases',
  'recent-bases',
  'space-home',
  'chat-history',
  'chat-messages',
  'chat-starters',
  'pinned-chats',
  'recent-chats',
  'archived-chats',
  'app-list',
  'app',
  'base-tree',
  'table-last-views',
  'base-permission',
  'public-setting',
  'ai-config',
  'workflows',
  'workflow',
  'table-fields',
  'table-views',
]);

/** In characters of its JSON text. */
export const MAX_PERSISTED_PAGE_BYTES = 300 * 1024;

export function shouldPersistQuery({ queryKey, state }: Pick<Query, 'queryKey' | 'state'>): boolean {
  const [family, , , part] = queryKey;
  if (state.status !== 'success' || !PERSISTED.has(family)) return false;
  if (family === 'chat-starters') return Boolean((state.data as { cards?: unknown[] } | null)?.cards?.length);
  if (family === 'chat-messages')
    return part !== 'all' && queryText(family, state.data).length <= MAX_PERSISTED_PAGE_BYTES;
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
