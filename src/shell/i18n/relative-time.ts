import type { TFunction } from 'i18next';

import { formatDay } from './format-time';

/**
 * Passes a number to a text that has no plural forms. The number becomes text, because for a real one the engine would load
 * the plural rules before the home is drawn.
 */
export const plain = (count: number) => ({ count: String(count) as unknown as number });

/** Says how long ago a time was, and gives the date after a week. */
export function relativeTime(time: string | null | undefined, translate: TFunction, now = Date.now()): string {
  const date = new Date(time ?? '');
  if (Number.isNaN(date.getTime())) return '';

  const minutes = Math.round((now - date.getTime()) / 60_000);
  if (minutes < 1) return translate('time.justNow');
  if (minutes < 60) return translate('time.minutes', plain(minutes));
  const hours = Math.round(minutes / 60);
  if (hours < 24) return translate('time.hours', plain(hours));
  const days = Math.round(hours / 24);
  if (days < 7) return translate('time.days', plain(days));
  return formatDay(date);
}
