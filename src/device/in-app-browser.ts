import { openBrowserAsync } from 'expo-web-browser';

import { pageAddress } from './links';

/** Shows a page of another site above the app. */
export const openInAppBrowser = async (url: string) => void (await openBrowserAsync(pageAddress(url)));
