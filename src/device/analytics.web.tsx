import type { ReactNode } from 'react';

import type { AnalyticsClient } from './analytics';

/** Nobody's use of the client in a browser is measured. */
export const createAnalyticsClient = (): AnalyticsClient | undefined => undefined;

export const AnalyticsServiceProvider = ({ children }: { children: ReactNode }) => children;
