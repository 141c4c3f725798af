import Fuse, { type IFuseOptions } from 'fuse.js';

import type { ConnectableService } from '@/chat-core/connectors/connectable-service';
import { SERVICE_SEARCH_OPTIONS } from '@/chat-core/connectors/search-options';

type Named = Pick<ConnectableService, 'slug' | 'name'>;

/**
 * Prepares a list of services for the search. Call it once for a list, so that a typed letter costs only the search itself.
 */
export const buildServiceIndex = <Service extends Named>(services: Service[]) =>
  new Fuse([...services], SERVICE_SEARCH_OPTIONS as IFuseOptions<Service>);

/** The best match comes first. */
export function filterServices<Service extends Named>(
  services: Service[],
  query: string,
  index = buildServiceIndex(services),
): Service[] {
  const text = query.trim();
  return text ? index.search(text).map(({ item }) => item) : services;
}
