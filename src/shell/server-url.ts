import { buildValues } from '@/device/app-info';

import { APP_BOUND_DOMAINS } from './build-config';

export const HOSTED_SERVER_URL = 'https://app.orvane.example';
export const HOSTED_DOMAINS = ['orvane.example', 'orvane-cloud.example'];

/** Hosts that may be reached without encryption: an IP address, or a name of the local network. */
const LOCAL_HOST = /^(\d{1,3}(\.\d{1,3}){3}|\[.+\]|[^.]+|.+\.local)$/;

function toAddress(text: string): string | undefined {
  const trimmed = text.trim();
  if (!trimmed) return undefined;
  return (/^https?:\/\//i.test(trimmed) ? trimmed : `https://${trimmed}`).replace(/\/+$/, '');
}

export function parseUrl(url: string, base?: string): URL | undefined {
  try {
    return new URL(url, base);
  } catch {
    return undefined;
  }
}

/** Absent when the build leaves the address blank: the user then has to name a server. */
export const DEFAULT_SERVER_URL = toAddress(buildValues.serverUrl ?? HOSTED_SERVER_URL);

/** What the user typed as a server address, or the default server when they typed nothing. */
export const normalizeServerUrl = (text: string) => toAddress(text) ?? DEFAULT_SERVER_URL;

export function isValidServerUrl(text: string): boolean {
  const url = parseUrl(normalizeServerUrl(text) ?? '');
  // Some engines take a host with a blank in it, and escape that.
  if (!url?.hostname || /[\s%]/.test(url.hostname)) return false;
  // Paths are put behind the address, so it names a server and nothing on it, not even an empty query.
  if (url.href !== `${url.origin}/`) return false;
  return url.protocol === 'https:' || (url.protocol === 'http:' && LOCAL_HOST.test(url.hostname));
}

/** Path and query of an address on the server; nothing for one that leads elsewhere. */
export function resolveServerPath(url: string, serverUrl: string): string | undefined {
  const server = parseUrl(serverUrl);
  // Beside a server, "https:elsewhere.example" counts as a path of it, though a phone goes elsewhere.
  const target = server && (parseUrl(url) ?? parseUrl(url, serverUrl));
  return target && target.origin === server.origin ? target.pathname + target.search : undefined;
}

export const isSameOrigin = (url: string, serverUrl: string) => resolveServerPath(url, serverUrl) !== undefined;

/** With its port, if it names one. */
export const hostOf = (url: string): string | undefined => parseUrl(url)?.host;

/** Ranges that lead to a network of one's own, or to the device itself. */
const PRIVATE_ADDRESS =
  /^(?:10|127|169\.254|192\.168|172\.(?:1[6-9]|2\d|3[01])|100\.(?:6[4-9]|[7-9]\d|1[01]\d|12[0-7]))\.|^\[(?:::1\]|f[cde])/;

/** Whether strangers on the way can read what goes to the server. */
export function isExposedServer(url: string): boolean {
  const { protocol, hostname = '' } = parseUrl(url) ?? {};
  return protocol === 'http:' && /^[\d.]+$|^\[/.test(hostname) && !PRIVATE_ADDRESS.test(hostname);
}

export function matchesDomains(url: string, domains: string[]): boolean {
  const host = parseUrl(url)?.hostname.toLowerCase();
  return host !== undefined && domains.some((domain) => host === domain || host.endsWith(`.${domain}`));
}

export const isHostedServer = (url: string) => matchesDomains(url, HOSTED_DOMAINS);

export const isAppBoundServer = (url: string, domains = APP_BOUND_DOMAINS) => matchesDomains(url, domains);

/** Only a web view that is bound to the app's own domains has to be signed in by a page of its own. */
export const needsWebSessionLanding = (url: string, domains = APP_BOUND_DOMAINS, platform = 'android') =>
  platform === 'ios' && domains.length > 0 && !isAppBoundServer(url, domains);
