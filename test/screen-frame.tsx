import { Stack } from 'expo-router';
import type { PropsWithChildren } from 'react';

import { ChromeHost } from '@/ui/chrome/chrome-host';

import { CacheProvider } from './demo-client';

/** The layout of a router for tests: what a screen finds around it, and what floats over it. */
export const ScreenFrame = ({ children }: PropsWithChildren = {}) => (
  <CacheProvider>
    <ChromeHost>
      <Stack screenOptions={{ headerShown: false }} />
    </ChromeHost>
    {children}
  </CacheProvider>
);
