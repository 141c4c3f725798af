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

/** A phone that finds no way to the server tells its bare name, and the address that this stands for. */
function scrubServerName(text: string, serverUrl = ''): string {
  const name = parseUrl(serverUrl)?.hostname.replace(/[.[\]]/g, '\\$&');
  if (!name) return text;
  return text.replace(new RegExp(`(?<![\\w.-])${name}(?:/[[\\]\\da-f.:]*:\\d+)?(?![\\w-])`, 'gi'), '[server]');
}

/** One-time codes, tokens and search texts travel in the query of an address. */
const dropQueries = (text: string) => text.replace(/(https?:\/\/[^\s?#]*)[?#][^\s"']*/g, '$1');

/** Goes through all texts of a part of a report. */
function scrub<Value>(value: Value, serverUrl?: string): Value {
  if (typeof value === 'string') {
    return hideFileTokens(dropQueries(scrubServerName(scrubServerOrigin(value, serverUrl), serverUrl))) as Value;
  }
  if (Array.isArray(value)) return value.map((item) => scrub(item, serverUrl)) as Value;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, scrub(item, serverUrl)])) as Value;
}

/** A console line holds whatever was logged, chat texts included. */
const isTold = ({ category }: CrashBreadcrumb) => category !== 'console';

/** Takes the server's address out of a report, and with it all that a user may have typed or been given. */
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
