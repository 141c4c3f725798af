import { en } from './en';
import type { ILanguagePack, IPluralSuffixes } from './language-pack';

/** Called when a language is first shown, so that the other packs cost no time at start (`() => require('./de').de`). */
export const packs: { [Language in keyof IPluralSuffixes]?: () => ILanguagePack<Language> } = {
  en: () => en,
};
