import type { ViewProps } from 'react-native';

/** The properties of a page that looks the same when it comes back as when it was covered. */
export const useSteadyReturn = (): ViewProps => ({});
