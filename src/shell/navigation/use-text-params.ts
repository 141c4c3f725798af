import { useRoute } from 'expo-router';

/**
 * What the address of a screen says: the ids in its path, and its query. The router's own hook would decode the query twice,
 * and make a blank of the "%20" of a link in a text. A parameter may be named twice, and then the first counts.
 */
export const useTextParams = <Params extends Record<string, string | undefined>>() =>
  Object.fromEntries(
    Object.entries(useRoute().params ?? {}).map(([name, value]) => [name, Array.isArray(value) ? value[0] : value]),
  ) as Params;
