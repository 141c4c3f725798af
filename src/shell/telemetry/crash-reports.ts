import type { ComponentType } from 'react';

import {
  addNavigationBreadcrumb,
  type ICrashEvent,
  setCrashReporterUser,
  startCrashReporter,
  wrapWithCrashReporter,
} from '@/device/crash-reporter';

import { CRASH_REPORT_ADDRESS } from '../build-config';
import { isHostedServer } from '../server-url';
import { deploymentOf } from './deployment';
import { useSessionStore } from '../session/session-store';

export const CRASH_REPORTS_ENABLED = CRASH_REPORT_ADDRESS !== '';

const SERVER_PLACEHOLDER = 'https://[server]';

function parseServer(serverUrl?: string): URL | undefined {
  try {
    return serverUrl ? new URL(serverUrl) : undefined;
  } catch {
    return undefined;
  }
}

export function scrubServerOrigin(text: string, serverUrl?: string): string {
  const server = parseServer(serverUrl);
  return server ? text.replaceAll(server.origin, SERVER_PLACEHOLDER) : text;
}

/** One-time codes, tokens and search texts travel in the query of an address. */
const dropQueries = (text: string) => text.replace(/(https?:\/\/[^\s?#]*)[?#][^\s"']*/g, '$1');

/** Takes the server's address out of a report, and with it all that a user may have typed or been given. */
export function scrubEvent(event: ICrashEvent, serverUrl?: string): ICrashEvent {
  const scrub = <Value>(value: Value) =>
    typeof value === 'string' ? (dropQueries(scrubServerOrigin(value, serverUrl)) as Value) : value;
  const { message, request, exception, breadcrumbs } = event;
  return {
    ...event,
    ...(message && { message: scrub(message) }),
    ...(request && { request: { ...request, url: scrub(request.url) } }),
    ...(exception && {
      exception: { ...exception, values: exception.values?.map((one) => ({ ...one, value: scrub(one.value) })) },
    }),
    // A console line holds whatever was logged, chat texts included.
    ...(breadcrumbs && {
      breadcrumbs: breadcrumbs
        .filter(({ category }) => category !== 'console')
        .map((crumb) => ({
          ...crumb,
          message: scrub(crumb.message),
          data: crumb.data && Object.fromEntries(Object.entries(crumb.data).map(([key, value]) => [key, scrub(value)])),
        })),
    }),
  };
}

function prepareEvent(event: ICrashEvent): ICrashEvent {
  const { serverUrl = '' } = useSessionStore.getState();
  const tags = {
    ...event.tags,
    deployment: deploymentOf(serverUrl),
    ...(isHostedServer(serverUrl) && { server: parseServer(serverUrl)?.host ?? 'unknown' }),
  };
  return { ...scrubEvent(event, serverUrl), tags };
}

export function initCrashReports() {
  if (CRASH_REPORTS_ENABLED) startCrashReporter({ address: CRASH_REPORT_ADDRESS, beforeSend: prepareEvent });
}

export const wrapRoot = <Props extends Record<string, unknown>>(root: ComponentType<Props>) =>
  CRASH_REPORTS_ENABLED ? wrapWithCrashReporter(root) : root;

export function setCrashReportUser(id?: string) {
  if (CRASH_REPORTS_ENABLED) setCrashReporterUser(id);
}

export function addScreenBreadcrumb(name: string, path: string) {
  if (CRASH_REPORTS_ENABLED) addNavigationBreadcrumb(name, path);
}
