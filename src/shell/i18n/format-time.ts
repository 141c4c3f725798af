import { getDeviceLocale } from '@/device/locale';

import { i18n } from './i18n';

type Time = Date | string | number | null | undefined;

/** Writes a time from the server in words. Gives an empty text if the time can't be read. */
export function formatTime(time: Time, locale?: string, options?: Intl.DateTimeFormatOptions): string {
  const date = new Date(time ?? '');
  return Number.isNaN(date.getTime()) ? '' : date.toLocaleString(locale, options);
}

/** Writes a day in figures, in the language of the texts and in the order that is usual in the user's region. */
export const formatDay = (time: Time) =>
  formatTime(time, [i18n.language, getDeviceLocale().regionCode].filter(Boolean).join('-'), {
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
  });
