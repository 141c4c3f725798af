import { getCalendars, getLocales } from 'expo-localization';

/** The language and region that the user prefers before all others. */
export const getDeviceLocale = () => getLocales()[0];

/** The time zone of the device's settings. */
export const getDeviceTimeZone = () => getCalendars()[0]?.timeZone;

/** Tells a browser which language the texts are in. The phone's screen reader goes by its own settings. */
export const setPageLanguage = (_language: string) => {};
