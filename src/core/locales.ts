/** The languages in which the platform's texts come. */
export const LOCALES = ['zh', 'en', 'it', 'fr', 'de', 'ja', 'ru', 'uk', 'tr', 'es', 'ar', 'he'] as const;
