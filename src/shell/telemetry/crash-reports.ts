import type { ComponentType } from 'react';

import {
  addNavigationBreadcrumb,
  type CrashBreadcrumb,
  type CrashEvent,
  setCrashReporterUser,
  startCrashReporter,
  wrapWithCrashReporter,
} from '@/device/crash-reporter';

import { CRASH_REPORT_ADDRESS } from '../build-config';
import { hostOf, isHostedServer, parseUrl } from '../server-url';
import { deploymentOf } from './deployment';
import { hideFileTokens } from './screen-name';
import { useSessionStore } from '../session/session-store';

export const CRASH_REPORTS_ENABLED = CRASH_REPORT_ADDRESS !== '';

const SERVER_PLACEHOLDER = 'https://[server]';

export function scrubServerOrigin(text: string, serverUrl = ''): string {
  const server = parseUrl(serverUrl);
  return server ? text.replaceAll(server.origin, SERVER_PLACEHOLDER) : text;
}

/**
 * Removes the name of the server, in the letters that a network knows and in those that its user has typed, and its IP address
 * after the name. A phone writes all of that into the message when it can't reach the server.
 */
function scrubServerName(text: string, serverUrl = ''): string {
  const server = parseUrl(serverUrl);
  if (!server?.hostname) return text;
  const typed = serverUrl.replace(/^https?:\/\/|:\d+$/gi, '');
  const names = [server.hostname, typed].map((name) => name.replace(/\W/g, '\\$&'));
  return text.replace(
    new RegExp(`(?<![\\w.-])(?:${names.join('|')})(?:/[[\\]\\da-f.:]*:\\d+)?(?![\\w-])`, 'gi'),
    '[server]',
  );
}

/** Removes the queries of all addresses, as they can contain one-time codes, tokens and search texts. */
const dropQueries = (text: string) => text.replace(/(https?:\/\/[^\s?#]*)[?#][^\s"']*/g, '$1');

/** Removes addresses, codes and tokens from all texts in a part of a report. */
function scrub<Value>(value: Value, serverUrl?: string): Value {
  if (typeof value === 'string') {
    return hideFileTokens(dropQueries(scrubServerName(scrubServerOrigin(value, serverUrl), serverUrl))) as Value;
  }
  if (Array.isArray(value)) return value.map((item) => scrub(item, serverUrl)) as Value;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, scrub(item, serverUrl)])) as Value;
}

/** Console lines are left out, because they contain everything that was logged, even texts of chats. */
const isTold = ({ category }: CrashBreadcrumb) => category !== 'console';

/** Prepares a report for sending: without the address of the server, without codes and tokens, and without what was logged. */
export function scrubEvent<Event extends CrashEvent>(event: Event, serverUrl?: string): Event {
  const { sdkProcessingMetadata, breadcrumbs, ...told } = event;
  return {
    ...event,
    ...scrub(told, serverUrl),
    ...(breadcrumbs && { breadcrumbs: scrub(breadcrumbs.filter(isTold), serverUrl) }),
  };
}

function prepareEvent<Event extends CrashEvent>(event: Event): Event {
  const { serverUrl = '' } = useSessionStore.getState();
  const tags = {
    ...event.tags,
    deployment: deploymentOf(serverUrl),
    ...(isHostedServer(serverUrl) && { server: hostOf(serverUrl) ?? 'unknown' }),
  };
  return { ...scrubEvent(event, serverUrl), tags };
}

export function initCrashReports() {
  if (!CRASH_REPORTS_ENABLED) return;
  startCrashReporter({
    address: CRASH_REPORT_ADDRESS,
    beforeSend: prepareEvent,
    beforeBreadcrumb: (crumb) => (isTold(crumb) ? scrub(crumb, useSessionStore.getState().serverUrl) : null),
  });
}

export const wrapRoot = <Props extends Record<string, unknown>>(root: ComponentType<Props>) =>
  CRASH_REPORTS_ENABLED ? wrapWithCrashReporter(root) : root;

export function setCrashReportUser(id?: string) {
  if (CRASH_REPORTS_ENABLED) setCrashReporterUser(id);
}

export function addScreenBreadcrumb(name: string, path: string) {
  if (CRASH_REPORTS_ENABLED) addNavigationBreadcrumb(name, path);
}
