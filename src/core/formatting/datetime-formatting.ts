import { z } from 'zod';
import { dayjs } from './dayjs';
import { getDeviceTimeZone, timeZoneStringSchema, toClockTime } from './time-zone';

export enum TimeFormatting {
  Hour24 = 'HH:mm',
  Hour12 = 'hh:mm A',
  None = 'None',
}

export const datetimeFormattingSchema = z.object({
  date: z.string().min(1).meta({ description: 'The pattern of the date, such as "YYYY-MM-DD" or "D/M/YYYY"' }),
  time: z.enum(TimeFormatting).meta({ description: 'The pattern of the time of day, "None" to leave it out' }),
  timeZone: timeZoneStringSchema.meta({ description: 'The IANA name of the time zone, such as "Europe/Berlin"' }),
});
export type IDatetimeFormatting = z.infer<typeof datetimeFormattingSchema>;

export const defaultDatetimeFormatting: IDatetimeFormatting = {
  date: 'YYYY-MM-DD',
  time: TimeFormatting.None,
  timeZone: getDeviceTimeZone(),
};

/** Writes an ISO 8601 text. One that can't be written, say in a zone that the device doesn't know, stays as it is. */
export const formatDateToString = (
  value: string | null | undefined,
  { date, time, timeZone }: IDatetimeFormatting,
): string => {
  if (!value) return '';
  const pattern = time === TimeFormatting.None ? date : `${date} ${time}`;
  try {
    const clockTime = dayjs.utc(toClockTime(Date.parse(value), timeZone));
    return clockTime.isValid() ? clockTime.format(pattern) : value;
  } catch {
    return value;
  }
};
