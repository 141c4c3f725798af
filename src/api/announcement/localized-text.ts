import { announcementLanguageSchema, type IAnnouncementLanguage, type ILocalizedText } from './announcement';

const isAnnouncementLanguage = (key: string): key is IAnnouncementLanguage =>
  announcementLanguageSchema.safeParse(key).success;

/**
 * The language in which a reader gets a text: their own if the text has it, or else English, or else the first that it
 * has.
 */
export function resolveAnnouncementLanguage(
  text: ILocalizedText | undefined,
  locale: string,
): IAnnouncementLanguage | undefined {
  const own = locale.toLowerCase().split('-')[0];
  return [own, 'en', ...announcementLanguageSchema.options]
    .filter(isAnnouncementLanguage)
    .find((language) => text?.[language]?.trim());
}

/** Leaves only the reader's language in the text. A text without any language stays as it is. */
export function narrowLocalizedText<Text extends ILocalizedText | undefined>(
  text: Text,
  locale: string,
): Text | ILocalizedText {
  const language = resolveAnnouncementLanguage(text, locale);
  return language ? { [language]: text?.[language] } : text;
}
