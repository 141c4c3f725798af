import type { ReactNode } from 'react';

import type { IAnalyticsClient } from './analytics';

/** Nobody's use of the client in a browser is measured. */
export const createAnalyticsClient = (): IAnalyticsClient | undefined => undefined;

export const AnalyticsServiceProvider = ({ children }: { children: ReactNode }) => children;
