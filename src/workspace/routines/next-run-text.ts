const MOMENT = { month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit' } as const;

/** When a routine runs next, by the clocks of its own time zone, which is named when those of the device differ. */
export function nextRunText(nextRunAt: string, timeZone: string | undefined, language: string): string {
  const moment = new Date(nextRunAt);
  const here = moment.toLocaleString(language, MOMENT);
  try {
    const there = moment.toLocaleString(language, { ...MOMENT, timeZone });
    return there === here ? here : moment.toLocaleString(language, { ...MOMENT, timeZone, timeZoneName: 'short' });
  } catch {
    // The device does not know the zone.
    return here;
  }
}
