import { z } from 'zod';

import { hasDate, writeByPattern } from './date-pattern';
import { parseDateTime } from './parse-date-time';
import { getDeviceTimeZone, timeZoneStringSchema } from './time-zone';

export enum TimeFormatting {
  Hour24 = 'HH:mm',
  Hour12 = 'hh:mm A',
  None = 'None',
}

export const datetimeFormattingSchema = z.object({
  date: z
    .string()
    .refine(hasDate, { error: ({ input }) => `"${input}" is no pattern of a date` })
    .meta({ description: 'The pattern of the date, such as "YYYY-MM-DD" or "D/M/YYYY"' }),
  time: z.enum(TimeFormatting).meta({ description: 'The pattern of the time of day, "None" to leave it out' }),
  timeZone: timeZoneStringSchema.meta({ description: 'The IANA name of the time zone, such as "Europe/Berlin"' }),
});
export type IDatetimeFormatting = z.infer<typeof datetimeFormattingSchema>;

export const defaultDatetimeFormatting: IDatetimeFormatting = {
  date: 'YYYY-MM-DD',
  time: TimeFormatting.None,
  timeZone: getDeviceTimeZone(),
};

/**
 * Writes an ISO 8601 text in this form. A text that can't be written stays as it is, as when the device does not know
 * the time zone.
 */
export const formatDateToString = (value: string | null | undefined, formatting: IDatetimeFormatting): string => {
  if (!value) return '';
  try {
    const instant = parseDateTime(value, 'UTC');
    if (Number.isNaN(instant)) return value;
    const { date, time, timeZone } = formatting;
    return writeByPattern(instant, time === TimeFormatting.None ? date : `${date} ${time}`, timeZone);
  } catch {
    return value;
  }
};
