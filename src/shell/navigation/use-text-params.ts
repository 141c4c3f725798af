import { useLocalSearchParams } from 'expo-router';

/** What the address of a screen says. It may name a parameter twice, and then the first counts. */
export const useTextParams = <Params extends Record<string, string | undefined>>() =>
  Object.fromEntries(
    Object.entries(useLocalSearchParams()).map(([name, value]) => [name, Array.isArray(value) ? value[0] : value]),
  ) as Params;
