import { type BackendModule, createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';

import { alertClose } from '@/device/alert-close';
import { getDeviceLocale, setPageLanguage } from '@/device/locale';
import { isolate } from '@/device/text-direction';
import { en } from '@/locales/en';
import { ownTexts } from '@/locales/own-texts';
import { packs } from '@/locales/packs';

import { setApiLanguage, setApiRegion } from '../http-client';
import { usePrefs } from '../prefs';
import { type Language, resolveLanguage } from './languages';
import { providePluralRules } from './plural-rules';

const MAX_PAUSE_MS = 10_000;
const START_PATIENCE_MS = 10_000;

/**
 * Loads the texts of a language, and tries again until that works. It can fail when there is no network, or when the server no
 * longer has the file because the page is old.
 */
async function fetchPack<Pack>(load: () => Promise<Pack>): Promise<Pack> {
  for (let pause = 1000; ; pause = Math.min(2 * pause, MAX_PAUSE_MS)) {
    try {
      return await load();
    } catch {
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
}

const packLoader: BackendModule = {
  type: 'backend',
  init() {},
  read(language, namespace, done) {
    const own = ownTexts[language as Language];
    const load = packs[language as Exclude<Language, 'en'>];
    if (!load) return done(null, own);

    let isLate = false;
    // Nothing is drawn until there are texts. If that takes too long, the client starts in English until they arrive.
    const startAnyway = () => {
      isLate = true;
      done(null, {});
    };
    const timer = i18n.isInitialized ? undefined : setTimeout(startAnyway, START_PATIENCE_MS);
    void fetchPack<object>(load).then((pack) => {
      clearTimeout(timer);
      const texts = { ...pack, ...own };
      if (!isLate) return done(null, texts);
      i18n.addResourceBundle(language, namespace, texts);
      // Meanwhile the user may have chosen another language, whose texts are still loading.
      if (i18n.language === language) void i18n.changeLanguage(resolveLanguage(usePrefs.getState().language));
    });
  },
};

export const i18n = createInstance().use(initReactI18next).use(packLoader);

/**
 * Loads the texts in the language of the preferences, and asks the server to use this language, too. Both follow when the
 * preference changes.
 */
export function initI18n() {
  if (i18n.isInitializing || i18n.isInitialized) return i18n;
  providePluralRules();
  const language = resolveLanguage(usePrefs.getState().language);
  // The first requests are sent before the texts of another language have arrived, so the language is set at once.
  setApiLanguage(language);
  setApiRegion(getDeviceLocale().regionCode ?? undefined);
  // If the texts could not be loaded, the page says that its language is English.
  i18n.on('languageChanged', () => {
    setPageLanguage(i18n.resolvedLanguage ?? 'en');
    alertClose.text = i18n.t('common.ok');
  });
  void i18n.init({
    lng: language,
    fallbackLng: 'en',
    resources: { en: { translation: { ...en, ...ownTexts.en } } },
    partialBundledLanguages: true,
    interpolation: { escape: (value: string) => isolate(value, i18n.dir() === 'rtl') },
  });
  usePrefs.subscribe(({ language }, previous) => {
    if (language === previous.language) return;
    const chosen = resolveLanguage(language);
    setApiLanguage(chosen);
    void i18n.changeLanguage(chosen);
  });
  return i18n;
}
