import Fuse from 'fuse.js';

import type { ConnectableService } from '@/chat-core/connectors/connectable-service';
import { SERVICE_SEARCH_OPTIONS } from '@/chat-core/connectors/search-options';

/** Build it once for a list: with each letter that is typed only the search runs. */
export const buildServiceIndex = (services: ConnectableService[]) => new Fuse([...services], SERVICE_SEARCH_OPTIONS);

/** The best match comes first. */
export function filterServices(
  services: ConnectableService[],
  query: string,
  index = buildServiceIndex(services),
): ConnectableService[] {
  const text = query.trim();
  return text ? index.search(text).map(({ item }) => item) : services;
}
