import { openBrowserAsync } from 'expo-web-browser';

/** Shows a page of another site above the app. */
export const openInAppBrowser = async (url: string) => void (await openBrowserAsync(url));
