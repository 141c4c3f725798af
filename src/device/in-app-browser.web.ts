import { pageAddress } from './links';

export const openInAppBrowser = async (url: string) => void window.open(pageAddress(url), '_blank', 'noopener');
