import { getDeviceTimeZone } from '@/device/locale';

const sources = [getDeviceTimeZone, () => Intl.DateTimeFormat().resolvedOptions().timeZone];

/** The name of the user's time zone, or UTC if nothing tells it. */
export function resolveDeviceTimeZone(): string {
  for (const read of sources) {
    try {
      const timeZone = read();
      if (timeZone) return timeZone;
    } catch {
      // Try the next source.
    }
  }
  return 'UTC';
}
