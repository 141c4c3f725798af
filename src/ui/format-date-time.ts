import { formatTime } from '@/shell/i18n/format-time';

const day = { month: 'short', day: 'numeric' } as const;

/** The time of a moment of today, else its day, with the year unless it is the current one. */
export function formatDateTime(value: string | number | null | undefined, language: string) {
  if (!value) return '';
  const date = new Date(value);

  const locale = language.startsWith('zh') ? 'zh-CN' : 'en-US';
  const now = new Date();
  if (date.toDateString() === now.toDateString()) {
    return formatTime(date, locale, { hour: '2-digit', minute: '2-digit' });
  }
  if (date.getFullYear() === now.getFullYear()) return formatTime(date, locale, day);
  return formatTime(date, locale, { ...day, year: 'numeric' });
}
