import { isReadableLink } from '@/device/links';

/** The router calls this for each link that reaches the app, and stays where it is when it gets no path. */
export const redirectSystemPath = ({ path }: { path: string }) => (isReadableLink(path) ? path : null);
