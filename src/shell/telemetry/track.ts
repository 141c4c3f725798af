import { createAnalyticsClient, type AnalyticsClient } from '@/device/analytics';

import { ANALYTICS_HOST, ANALYTICS_KEY } from '../build-config';

export const ANALYTICS_ENABLED = ANALYTICS_KEY !== '';

/** Takes the place of analytics when they are switched off. */
export const NOOP_CLIENT: AnalyticsClient = {
  capture() {},
  screen() {},
  identify() {},
  reset() {},
  register() {},
};

let client: AnalyticsClient | undefined;

/** The analytics client of this process. Undefined if the build has no key for analytics. */
export function getAnalyticsClient(): AnalyticsClient | undefined {
  if (ANALYTICS_ENABLED) client ??= createAnalyticsClient(ANALYTICS_KEY, ANALYTICS_HOST);
  return client;
}

/** Sends an event to analytics. Its properties are plain values, and never contain anything that a user has written. */
export const track = (event: string, properties?: Record<string, string | number | boolean | null>) =>
  getAnalyticsClient()?.capture(event, properties);
