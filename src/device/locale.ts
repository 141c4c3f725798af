import { getCalendars, getLocales } from 'expo-localization';

/** The language and region that the user prefers before all others. */
export const getDeviceLocale = () => getLocales()[0];

/** The time zone of the device's settings. */
export const getDeviceTimeZone = () => getCalendars()[0]?.timeZone;
