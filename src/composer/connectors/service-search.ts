import Fuse, { type IFuseOptions } from 'fuse.js';

import type { ConnectableService } from '@/chat-core/connectors/connectable-service';
import { SERVICE_SEARCH_OPTIONS } from '@/chat-core/connectors/search-options';

type Searched = Pick<ConnectableService, 'slug' | 'name'>;

/** Is made once for a list: to make it takes longer than to search it. */
export const buildServiceIndex = <Service extends Searched>(services: Service[]): Fuse<Service> =>
  new Fuse([...services], SERVICE_SEARCH_OPTIONS as IFuseOptions<Service>);

/** Those that match, the best first; without a query all of them. */
export function filterServices<Service extends Searched>(
  services: Service[],
  query: string,
  index = buildServiceIndex(services),
): Service[] {
  const words = query.trim();
  return words ? index.search(words).map(({ item }) => item) : services;
}
