import type { TFunction } from 'i18next';

import { formatDay } from './format-time';

/**
 * A number in a text that is the same for all of them. As a number, it would make the engine load the rules of plural forms
 * before the home is drawn.
 */
export const plain = (count: number) => ({ count: String(count) as unknown as number });

/** How long ago something was, or its date after a week. */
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
