export const openInAppBrowser = async (url: string) => void window.open(url, '_blank', 'noopener');
