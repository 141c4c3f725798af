import type { ReactNode } from 'react';
import { initialWindowMetrics, SafeAreaProvider as Provider } from 'react-native-safe-area-context';

/**
 * Tells the screens from the start what the system covers of the window. The router's own would first draw nothing, and wait until
 * Android has measured that.
 */
export const SafeAreaProvider = ({ children }: { children: ReactNode }) => (
  <Provider initialMetrics={initialWindowMetrics}>{children}</Provider>
);
