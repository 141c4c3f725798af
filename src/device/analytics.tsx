import type { ReactNode } from 'react';

type Properties = Record<string, string | number | boolean | null>;

/** What the client asks of an analytics service. */
export interface AnalyticsClient {
  capture(event: string, properties?: Properties): void;
  screen(name: string, properties?: Properties): void;
  identify(userId: string): void;
  reset(): void;
  register(properties: Properties): void;
}

// Loaded only if the build names an analytics project.
const loadService = () => require('posthog-react-native') as typeof import('posthog-react-native');

export function createAnalyticsClient(key: string, host: string): AnalyticsClient {
  const { PostHog } = loadService();
  // The service's own events about the start of the app would send the link that the app was opened with, and with it
  // whatever the link says.
  return new PostHog(key, { host, enableSessionReplay: false, captureAppLifecycleEvents: false }) as AnalyticsClient;
}

export function AnalyticsServiceProvider({ client, children }: { client: AnalyticsClient; children: ReactNode }) {
  const { PostHogProvider } = loadService();
  return (
    <PostHogProvider client={client as never} autocapture={{ captureScreens: false, captureTouches: false }}>
      {children}
    </PostHogProvider>
  );
}
