import type { TFunction } from 'i18next';

import { formatDay } from './format-day';

/** How long ago something was, or its date after a week. */
export function relativeTime(time: string | null | undefined, translate: TFunction, now = Date.now()): string {
  const date = new Date(time ?? '');
  if (Number.isNaN(date.getTime())) return '';

  const minutes = Math.round((now - date.getTime()) / 60_000);
  if (minutes < 1) return translate('time.justNow');
  if (minutes < 60) return translate('time.minutes', { count: minutes });
  const hours = Math.round(minutes / 60);
  if (hours < 24) return translate('time.hours', { count: hours });
  const days = Math.round(hours / 24);
  if (days < 7) return translate('time.days', { count: days });
  return formatDay(date);
}
