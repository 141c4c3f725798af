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

// The service's code is loaded by a build that names an analytics project, and by no other.
const loadService = () => require('posthog-react-native') as typeof import('posthog-react-native');

export function createAnalyticsClient(key: string, host: string): AnalyticsClient {
  const { PostHog } = loadService();
  // Its own events of the app's life tell the link that the app was opened with, and what stands in it.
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
