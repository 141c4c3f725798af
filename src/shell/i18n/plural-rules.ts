interface LocaleData {
  locale: string;
  data: { categories: { cardinal: string[] }; fn: (count: number) => string };
}

const rules = new Map<string, LocaleData['data']>();

/**
 * Only those parts of `Intl.PluralRules` that i18next uses. A full polyfill needs `Intl.Locale`, which engines without plural
 * rules don't have either.
 */
class PluralRules {
  static __addLocaleData({ locale, data }: LocaleData) {
    rules.set(locale, data);
  }

  private readonly data;

  constructor(language: string) {
    if (!rules.size) loadRules();
    const data = rules.get(language);
    if (!data) throw new RangeError(`No plural rules for ${language}`);
    this.data = data;
  }

  select(count: number) {
    return this.data.fn(count);
  }

  resolvedOptions() {
    return { pluralCategories: this.data.categories.cardinal };
  }
}

function loadRules() {
  require('@formatjs/intl-pluralrules/locale-data/zh');
  require('@formatjs/intl-pluralrules/locale-data/en');
  require('@formatjs/intl-pluralrules/locale-data/it');
  require('@formatjs/intl-pluralrules/locale-data/fr');
  require('@formatjs/intl-pluralrules/locale-data/de');
  require('@formatjs/intl-pluralrules/locale-data/ja');
  require('@formatjs/intl-pluralrules/locale-data/ru');
  require('@formatjs/intl-pluralrules/locale-data/uk');
  require('@formatjs/intl-pluralrules/locale-data/tr');
  require('@formatjs/intl-pluralrules/locale-data/es');
  require('@formatjs/intl-pluralrules/locale-data/ar');
  require('@formatjs/intl-pluralrules/locale-data/he');
}

/** Gives an engine without plural rules those that the client's texts need. */
export function providePluralRules() {
  if (!Intl.PluralRules) Object.assign(Intl, { PluralRules });
}
