import './plural-rules';

import { type BackendModule, createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';

import { getDeviceLocale } from '@/device/locale';
import { packs } from '@/locales/packs';

import { setApiLanguage, setApiRegion } from '../http-client';
import { usePrefs } from '../prefs';
import { type ILanguage, resolveLanguage } from './languages';

const packLoader: BackendModule = {
  type: 'backend',
  init() {},
  read: (language, _namespace, done) => done(null, packs[language as ILanguage]?.()),
};

export const i18n = createInstance().use(initReactI18next).use(packLoader);

/** Shows the texts, and asks the server for its own, in the language of the preferences from here on. */
export function initI18n() {
  if (i18n.isInitialized) return i18n;
  i18n.on('languageChanged', setApiLanguage);
  void i18n.init({
    lng: resolveLanguage(usePrefs.getState().language),
    fallbackLng: 'en',
    // The packs are at hand, so the first screen has its texts.
    initAsync: false,
    interpolation: { escapeValue: false },
  });
  setApiRegion(getDeviceLocale().regionCode ?? undefined);
  usePrefs.subscribe(({ language }, previous) => {
    if (language !== previous.language) void i18n.changeLanguage(resolveLanguage(language));
  });
  return i18n;
}
