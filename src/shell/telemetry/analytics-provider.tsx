import type { ReactNode } from 'react';

import { AnalyticsServiceProvider } from '@/device/analytics';

import { getAnalyticsClient } from './track';

export function AnalyticsProvider({ children }: { children: ReactNode }) {
  const client = getAnalyticsClient();
  return client ? <AnalyticsServiceProvider client={client}>{children}</AnalyticsServiceProvider> : children;
}
