import { createAnalyticsClient, type AnalyticsClient } from '@/device/analytics';

import { ANALYTICS_HOST, ANALYTICS_KEY } from '../build-config';

export const ANALYTICS_ENABLED = ANALYTICS_KEY !== '';

/** Stands in where analytics is off. */
export const NOOP_CLIENT: AnalyticsClient = {
  capture() {},
  screen() {},
  identify() {},
  reset() {},
  register() {},
};

let client: AnalyticsClient | undefined;

/** The one client of the process; nothing when the build configures no analytics. */
export function getAnalyticsClient(): AnalyticsClient | undefined {
  if (ANALYTICS_ENABLED) client ??= createAnalyticsClient(ANALYTICS_KEY, ANALYTICS_HOST);
  return client;
}

/** Sends one product event. Properties are flat, and never hold what a user wrote. */
export const track = (event: string, properties?: Record<string, string | number | boolean | null>) =>
  getAnalyticsClient()?.capture(event, properties);
