import Fuse, { type IFuseOptions } from 'fuse.js';

import type { ConnectableService } from '@/chat-core/connectors/connectable-service';
import { SERVICE_SEARCH_OPTIONS } from '@/chat-core/connectors/search-options';

type Named = Pick<ConnectableService, 'slug' | 'name'>;

/** Build it once for a list: with each letter that is typed only the search runs. */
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
