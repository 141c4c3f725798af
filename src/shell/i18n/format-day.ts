import { getDeviceLocale } from '@/device/locale';

import { i18n } from './i18n';

/** A day in figures, in the language of the texts and in the order that is usual where the user lives. */
export const formatDay = (date: Date) =>
  date.toLocaleDateString([i18n.language, getDeviceLocale().regionCode].filter(Boolean).join('-'));
