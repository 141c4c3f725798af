/** What the library reads along with these, such as number formats, would hold up the start. */
export function getDeviceLocale() {
  const [languageCode, ...others] = navigator.language.split(/[^a-z\d]/i);
  return { languageCode, regionCode: others.find((part) => /^([a-z]{2}|\d{3})$/i.test(part)) };
}

export const getDeviceTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Screen readers, hyphenation and offers to translate the page go by it. */
export const setPageLanguage = (language: string) => {
  document.documentElement.lang = language;
};
