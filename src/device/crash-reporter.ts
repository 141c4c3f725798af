import type { ComponentType } from 'react';

/** The parts of a crash report that are looked through before it leaves the device. */
export interface ICrashEvent {
  message?: string;
  request?: { url?: unknown };
  exception?: { values?: { value?: string }[] };
  breadcrumbs?: { category?: string; message?: unknown; data?: Record<string, unknown> }[];
  tags?: Record<string, unknown>;
}

interface ICrashReporterOptions {
  address: string;
  beforeSend: (event: ICrashEvent) => ICrashEvent;
}

// The reporter's code is loaded by a build that names a crash-report project, and by no other.
const loadReporter = () => require('@sentry/react-native') as typeof import('@sentry/react-native');

export function startCrashReporter({ address, beforeSend }: ICrashReporterOptions) {
  loadReporter().init({
    dsn: address,
    environment: 'production',
    tracesSampleRate: 0.1,
    sendDefaultPii: false,
    beforeSend: (event) => beforeSend(event as ICrashEvent) as typeof event,
  });
}

export const wrapWithCrashReporter = <Props extends Record<string, unknown>>(root: ComponentType<Props>) =>
  loadReporter().wrap(root);

export const setCrashReporterUser = (id?: string) => loadReporter().setUser(id ? { id } : null);

export const addNavigationBreadcrumb = (message: string, path: string) =>
  loadReporter().addBreadcrumb({ category: 'navigation', message, data: { path }, level: 'info' });
