import { useRoute } from 'expo-router';

import { visibleText } from '../visible-text';

/**
 * What the address of a screen says: the ids in its path, and its query. The router's own hook would decode the query twice,
 * and make a blank of the "%20" of a link in a text. A parameter may be named twice, and then the first counts. Any web page
 * may have written the address, and the user may send a text from there on as their own: it holds nothing that they don't see.
 */
export const useTextParams = <Params extends Record<string, string | undefined>>() =>
  Object.fromEntries(
    Object.entries(useRoute().params ?? {}).map(([name, value]) => {
      const first: string | undefined = Array.isArray(value) ? value[0] : value;
      return [name, first && visibleText(first)];
    }),
  ) as Params;
