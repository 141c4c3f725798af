import type { LanguagePack, PluralSuffixes } from './language-pack';

type Packs = { [Language in Exclude<keyof PluralSuffixes, 'en'>]: () => Promise<LanguagePack<Language>> };

/** The texts of all languages except English. Each pack is loaded only when its language is first shown. */
export const packs: Packs = {
  zh: () => import('./zh').then(({ zh }) => zh),
  it: () => import('./it').then(({ it }) => it),
  fr: () => import('./fr').then(({ fr }) => fr),
  de: () => import('./de').then(({ de }) => de),
  ja: () => import('./ja').then(({ ja }) => ja),
  ru: () => import('./ru').then(({ ru }) => ru),
  uk: () => import('./uk').then(({ uk }) => uk),
  tr: () => import('./tr').then(({ tr }) => tr),
  es: () => import('./es').then(({ es }) => es),
  ar: () => import('./ar').then(({ ar }) => ar),
  he: () => import('./he').then(({ he }) => he),
};
