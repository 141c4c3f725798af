import { addBreadcrumb, init, setUser, wrap } from '@sentry/react-native';
import type { ComponentType } from 'react';

export interface CrashBreadcrumb {
  category?: string;
  message?: unknown;
  data?: Record<string, unknown>;
}

/** A crash report, or a trace of what took how long. */
export interface CrashEvent {
  breadcrumbs?: CrashBreadcrumb[];
  tags?: Record<string, unknown>;
  /** Stays on the device. */
  sdkProcessingMetadata?: object;
}

interface CrashReporterOptions {
  address: string;
  beforeSend: <Event extends CrashEvent>(event: Event) => Event;
  /** Gives null for an entry that must not be kept. */
  beforeBreadcrumb: <Breadcrumb extends CrashBreadcrumb>(breadcrumb: Breadcrumb) => Breadcrumb | null;
}

export function startCrashReporter({ address, beforeSend, beforeBreadcrumb }: CrashReporterOptions) {
  init({
    dsn: address,
    environment: 'production',
    tracesSampleRate: 0.1,
    // By itself, the reporter names each trace to every host that the client calls.
    tracePropagationTargets: [],
    sendDefaultPii: false,
    beforeSend: (event) => beforeSend(event),
    beforeSendTransaction: (event) => beforeSend(event),
    // The native half of the reporter gets each entry at once, and sends its own reports without calling the hook for events.
    beforeBreadcrumb: (breadcrumb) => beforeBreadcrumb(breadcrumb),
  });
}

export const wrapWithCrashReporter = <Props extends Record<string, unknown>>(root: ComponentType<Props>) => wrap(root);

export const setCrashReporterUser = (id?: string) => setUser(id ? { id } : null);

export const addNavigationBreadcrumb = (message: string, path: string) =>
  addBreadcrumb({ category: 'navigation', message, data: { path }, level: 'info' });
