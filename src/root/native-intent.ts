import { isReadableLink } from '@/device/links';

/** The router asks for this with each link that reaches the app. Without a path it stays where it is. */
export const redirectSystemPath = ({ path }: { path: string }) => (isReadableLink(path) ? path : null);
