import { getDeviceTimeZone } from '@/device/locale';

const sources = [getDeviceTimeZone, () => Intl.DateTimeFormat().resolvedOptions().timeZone];

/** The name of the time zone that the user lives by. */
export function resolveDeviceTimeZone(): string {
  for (const read of sources) {
    try {
      const timeZone = read();
      if (timeZone) return timeZone;
    } catch {
      // The next source may know.
    }
  }
  return 'UTC';
}
