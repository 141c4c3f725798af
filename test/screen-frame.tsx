import { Stack } from 'expo-router';
import type { PropsWithChildren } from 'react';

import { ChromeHost } from '@/ui/chrome/chrome-host';

import { CacheProvider } from './demo-client';

/** The router's layout for tests, with everything that a screen expects around it and what floats over all screens. */
export const ScreenFrame = ({ children }: PropsWithChildren = {}) => (
  <CacheProvider>
    <ChromeHost>
      <Stack screenOptions={{ headerShown: false }} />
    </ChromeHost>
    {children}
  </CacheProvider>
);
