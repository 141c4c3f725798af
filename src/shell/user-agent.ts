import { deviceModel, osVersion, setsUserAgent } from '@/device/app-info';

import { APP_VERSION } from './build-config';

/** The name with which the app's requests introduce themselves to the server. */
export function buildApiUserAgent(suffix: string, platform: string, version?: string, model?: string): string {
  const system = [platform, version].filter(Boolean).join(' ');
  const device = [system, model].filter(Boolean).join('; ');
  return device ? `${suffix} (${device})` : suffix;
}

/**
 * The name with which the app's web views introduce themselves. It looks like that of a browser, so that hosted pages accept
 * it.
 */
export function buildMobileUserAgent(
  _platform: 'android',
  version: string | undefined,
  suffix: string,
  { model }: { model?: string } = {},
): string {
  const release = version && /^\d+(\.\d+)*$/.test(version) ? version : '14';
  const device = ['Linux', `Android ${release}`, model].filter(Boolean).join('; ');
  return `Mozilla/5.0 (${device}) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/124.0.0.0 Mobile Safari/537.36 ${suffix}`;
}

export const MOBILE_UA_SUFFIX = `OrvaneMobile/${APP_VERSION}`;
export const MOBILE_API_USER_AGENT = buildApiUserAgent(MOBILE_UA_SUFFIX, 'android', osVersion, deviceModel);
export const MOBILE_USER_AGENT = buildMobileUserAgent('android', osVersion, MOBILE_UA_SUFFIX, { model: deviceModel });
/** For pages that load something from another host. That host must not learn which phone the user has. */
export const PLAIN_USER_AGENT = buildMobileUserAgent('android', osVersion, '').trim();
export const MOBILE_CLIENT_HEADER = { 'X-Orvane-Client': `mobile/${APP_VERSION}` };

/** The headers that introduce the client in every request to the server. */
export const CLIENT_HEADERS: Record<string, string> = {
  ...MOBILE_CLIENT_HEADER,
  ...(setsUserAgent && { 'User-Agent': MOBILE_API_USER_AGENT }),
};
