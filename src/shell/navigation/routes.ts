import { signsIn } from '@/device/sign-in-address';

type Params = Record<string, string | string[]>;

/** A route pattern and the values for it. Values without a place in the pattern go into the query. */
interface Route<Pathname extends string, Filled> {
  pathname: Pathname;
  params: Params & Filled;
}

type WebRoute = Route<'/web/[...path]', { path: string[] }>;
type NativeRoute =
  Route<'/base/[baseId]', { baseId: string }> | Route<'/base/[baseId]/app/[appId]', { baseId: string; appId: string }>;

const BASE_OR_APP = /^\/base\/([^/]+)(?:\/app\/([^/]+))?\/?$/;

/** The route of the screen that shows a page of the hosted web application. */
export function toWebRoute(path: string): WebRoute {
  const [pathname, search] = path.split('?');
  const segments = pathname.split('/').filter(Boolean);
  return { pathname: '/web/[...path]', params: { path: segments, ...(search && { search }) } };
}

/** The route for a path of the web application. If the client has a screen of its own for the page, it opens that. */
export function toNativeRoute(path: string, params: Params = {}): NativeRoute | WebRoute {
  const [, baseId, appId] = BASE_OR_APP.exec(path.split(/[?#]/)[0]) ?? [];
  if (appId) return { pathname: '/base/[baseId]/app/[appId]', params: { baseId, appId, ...params } };
  if (baseId) return { pathname: '/base/[baseId]', params: { baseId, ...params } };
  const web = toWebRoute(path);
  return { ...web, params: { ...web.params, ...params } };
}

/** Encodes a segment, unless that has already been done. */
function encodeOnce(segment: string): string {
  try {
    return encodeURIComponent(decodeURIComponent(segment));
  } catch {
    return encodeURIComponent(segment);
  }
}

const DOTS = /^(?:\.|%2e){1,2}$/i;
/**
 * Whether this is a sign-in page. No screen shows one: the user is signed in already, and hosted pages only lead there when
 * they have lost their session.
 */
export const isSignInPage = (path: string) => /^\/auth\/(?:login|signin|signup)/i.test(path);

/** The path of the page that a web route shows. Gives undefined for a page that signs in, as the user is signed in already. */
export function fromWebRouteParams(path?: string | string[], search?: string): string | undefined {
  // An empty segment at the start would turn the next one into the name of another server. Dots would get round the check
  // below.
  const segments = [path ?? []].flat().filter((segment) => segment && !DOTS.test(segment));
  const pathname = `/${segments.map(encodeOnce).join('/')}`;
  if (signsIn(pathname) || isSignInPage(pathname)) return undefined;
  return search ? `${pathname}?${search}` : pathname;
}
