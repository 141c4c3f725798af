import { useRoute } from 'expo-router';

import { visibleText } from '../visible-text';

/**
 * The parameters in the address of a screen, from its path and its query. The router's own hook would decode the query twice,
 * and so turn the "%20" in a link into a blank. If a parameter is there twice, the first one counts. Any web page may have
 * written the address, and the user may send a text from it as their own. So everything is removed that the user could not
 * see.
 */
export const useTextParams = <Params extends Record<string, string | undefined>>() =>
  Object.fromEntries(
    Object.entries(useRoute().params ?? {}).map(([name, value]) => {
      const first: string | undefined = Array.isArray(value) ? value[0] : value;
      return [name, first && visibleText(first)];
    }),
  ) as Params;
