/** Used in place of the library, which also reads things such as number formats, and would hold up the start. */
export function getDeviceLocale() {
  const [languageCode, ...others] = navigator.language.split(/[^a-z\d]/i);
  return { languageCode, regionCode: others.find((part) => /^([a-z]{2}|\d{3})$/i.test(part)) };
}

export const getDeviceTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Sets the language of the page. Screen readers, hyphenation and the browser's offer to translate the page depend on it. */
export const setPageLanguage = (language: string) => {
  document.documentElement.lang = language;
};
