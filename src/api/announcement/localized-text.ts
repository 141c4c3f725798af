import { announcementLanguageSchema, type IAnnouncementLanguage, type ILocalizedText } from './announcement';

const isAnnouncementLanguage = (key: string): key is IAnnouncementLanguage =>
  announcementLanguageSchema.safeParse(key).success;

/** The language in which a reader gets a text: their own, else English, else the first that there is. */
export function resolveAnnouncementLanguage(
  text: ILocalizedText | undefined,
  locale: string,
): IAnnouncementLanguage | undefined {
  const own = locale.toLowerCase().split('-')[0];
  return [own, 'en', ...announcementLanguageSchema.options]
    .filter(isAnnouncementLanguage)
    .find((language) => text?.[language]?.trim());
}

/** The text in the reader's language alone; as it is when it holds no language at all. */
export function narrowLocalizedText<Text extends ILocalizedText | undefined>(
  text: Text,
  locale: string,
): Text | ILocalizedText {
  const language = resolveAnnouncementLanguage(text, locale);
  return language ? { [language]: text?.[language] } : text;
}
