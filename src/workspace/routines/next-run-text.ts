import { formatTime } from '@/shell/i18n/format-time';

const MOMENT = { month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit' } as const;

/** When a routine runs next, by the clocks of its own time zone, which is named when those of the device differ. */
export function nextRunText(nextRunAt: string, timeZone: string | undefined, language: string): string {
  const here = formatTime(nextRunAt, language, MOMENT);
  try {
    const there = formatTime(nextRunAt, language, { ...MOMENT, timeZone });
    return there === here ? here : formatTime(nextRunAt, language, { ...MOMENT, timeZone, timeZoneName: 'short' });
  } catch {
    // The device does not know the time zone of the routine.
    return here;
  }
}
