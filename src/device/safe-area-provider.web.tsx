import type { ReactNode } from 'react';
import { SafeAreaProvider as Provider } from 'react-native-safe-area-context';

const NONE = { top: 0, right: 0, bottom: 0, left: 0 };

/**
 * Tells the screens what the system draws at the sides of the window. The router's own would not, for the sake of pages that a
 * server draws.
 */
export const SafeAreaProvider = ({ children }: { children: ReactNode }) => (
  <Provider initialSafeAreaInsets={NONE}>{children}</Provider>
);
