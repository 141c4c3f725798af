import type { IUserSessionDevice } from '@/api/session/user-session';

/** Browsers by a part of their user agent. The first part that fits counts, since most browsers also name others. */
const BROWSERS = { 'Edg/': 'Edge', 'Firefox/': 'Firefox', 'Chrome/': 'Chrome', 'Safari/': 'Safari' };
const SYSTEMS = {
  android: 'Android',
  iphone: 'iOS',
  ipad: 'iPadOS',
  'mac os': 'macOS',
  windows: 'Windows',
  linux: 'Linux',
};

function firstOf(names: Record<string, string>, text: string): string | undefined {
  const found = Object.keys(names).find((name) => text.toLowerCase().includes(name.toLowerCase()));
  return found && names[found];
}

/** What a request tells of the device that it comes from. */
export function describeDevice(userAgent = '', client?: string): IUserSessionDevice {
  const system = firstOf(SYSTEMS, userAgent);
  const [, release] = /Android (\d+)/i.exec(userAgent) ?? [];
  const isPhone = system === 'Android' || system === 'iOS';
  return {
    type: isPhone ? 'mobile' : system === 'iPadOS' ? 'tablet' : system ? 'desktop' : 'unknown',
    browser: firstOf(BROWSERS, userAgent),
    os: [system, release].filter(Boolean).join(' ') || undefined,
    client,
  };
}
