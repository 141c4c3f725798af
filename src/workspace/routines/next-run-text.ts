const MOMENT = { month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit' } as const;

/** When a routine runs next, by the clocks of its own time zone, which is named when the user lives by another one. */
export function nextRunText(nextRunAt: string, timeZone: string, deviceTimeZone: string, language: string): string {
  const moment = new Date(nextRunAt);
  try {
    const zone = timeZone === deviceTimeZone ? { timeZone } : { timeZone, timeZoneName: 'short' as const };
    return moment.toLocaleString(language, { ...MOMENT, ...zone });
  } catch {
    // The device does not know the zone.
    return moment.toLocaleString(language, MOMENT);
  }
}
