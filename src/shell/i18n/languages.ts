import { LOCALES } from '@/core/locales';
import { getDeviceLocale } from '@/device/locale';

export type Language = (typeof LOCALES)[number];

/** The languages in the order in which the settings list them. */
export const SUPPORTED_LANGUAGES = LOCALES;

export const LANGUAGE_NAMES: Record<Language, string> = {
  zh: '简体中文',
  en: 'English',
  it: 'Italiano',
  fr: 'Français',
  de: 'Deutsch',
  ja: '日本語',
  ru: 'Русский',
  uk: 'Українська',
  tr: 'Türkçe',
  es: 'Español (Latinoamérica)',
  ar: 'العربية',
  he: 'עברית',
};

/** For outside callers: here no screen is mirrored. */
export const RTL_LANGUAGES: readonly Language[] = ['ar', 'he'];

export const isSupportedLanguage = (code: string): code is Language =>
  (SUPPORTED_LANGUAGES as readonly string[]).includes(code);

/** The language to use for a language code or locale code. English if there are no texts in that language. */
export function languageFromCode(code?: string | null): Language {
  const [language] = (code ?? '').trim().toLowerCase().split(/[-_]/);
  // Android still uses the former code for Hebrew.
  if (language === 'iw') return 'he';
  return isSupportedLanguage(language) ? language : 'en';
}

export const detectDeviceLanguage = () => languageFromCode(getDeviceLocale().languageCode);

export const resolveLanguage = (preference: 'system' | Language) =>
  preference === 'system' ? detectDeviceLanguage() : preference;
