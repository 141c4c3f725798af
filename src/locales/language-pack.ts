import type { en } from './en';

/** The endings that a language uses for keys that depend on a number. */
export interface PluralSuffixes {
  zh: '';
  en: '_one' | '_other';
  it: '_one' | '_many' | '_other';
  fr: '_one' | '_many' | '_other';
  de: '_one' | '_other';
  ja: '_other';
  ru: '_one' | '_few' | '_many' | '_other';
  uk: '_one' | '_few' | '_many' | '_other';
  tr: '_one' | '_other';
  es: '_one' | '_many' | '_other';
  ar: '_zero' | '_one' | '_two' | '_few' | '_many' | '_other';
  he: '_one' | '_two' | '_other';
}

/** Texts with the same keys as the English ones, except for the endings that depend on a number. */
export type Translated<Texts, Suffix extends string> = {
  [
    Key in keyof Texts as Key extends `${infer CountKey}_${'one' | 'other'}` ? `${CountKey}${Suffix}` : Key
  ]: Texts[Key] extends string ? string : Translated<Texts[Key], Suffix>;
};

/** The texts of a language. */
export type LanguagePack<Language extends keyof PluralSuffixes> = Translated<typeof en, PluralSuffixes[Language]>;
