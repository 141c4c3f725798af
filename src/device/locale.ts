import { getLocales } from 'expo-localization';

/** The language and region that the user prefers before all others. */
export const getDeviceLocale = () => getLocales()[0];
