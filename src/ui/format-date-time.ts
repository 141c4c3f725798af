import { formatTime } from '@/shell/i18n/format-time';

const day = { month: 'short', day: 'numeric' } as const;

/** Gives the time of day for a moment of today, else the date. The year is left out when it's the current one. */
export function formatDateTime(value: string | number | null | undefined, language: string, now = Date.now()) {
  if (!value) return '';
  const date = new Date(value);

  const locale = language.startsWith('zh') ? 'zh-CN' : 'en-US';
  const today = new Date(now);
  if (date.toDateString() === today.toDateString()) {
    return formatTime(date, locale, { hour: '2-digit', minute: '2-digit' });
  }
  if (date.getFullYear() === today.getFullYear()) return formatTime(date, locale, day);
  return formatTime(date, locale, { ...day, year: 'numeric' });
}
