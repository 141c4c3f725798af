import { signsIn } from '@/device/sign-in-address';

type Params = Record<string, string | string[]>;

/** A route pattern and what fills it; parameters that it does not name travel in the query. */
interface Route<Pathname extends string, Filled> {
  pathname: Pathname;
  params: Params & Filled;
}

type WebRoute = Route<'/web/[...path]', { path: string[] }>;
type NativeRoute =
  Route<'/base/[baseId]', { baseId: string }> | Route<'/base/[baseId]/app/[appId]', { baseId: string; appId: string }>;

const BASE_OR_APP = /^\/base\/([^/]+)(?:\/app\/([^/]+))?\/?$/;

/** The screen that shows a page of the hosted web application. */
export function toWebRoute(path: string): WebRoute {
  const [pathname, search] = path.split('?');
  const segments = pathname.split('/').filter(Boolean);
  return { pathname: '/web/[...path]', params: { path: segments, ...(search && { search }) } };
}

/** The screen for a path of the web application: the client's own, where it has one. */
export function toNativeRoute(path: string, params: Params = {}): NativeRoute | WebRoute {
  const [, baseId, appId] = BASE_OR_APP.exec(path.split(/[?#]/)[0]) ?? [];
  if (appId) return { pathname: '/base/[baseId]/app/[appId]', params: { baseId, appId, ...params } };
  if (baseId) return { pathname: '/base/[baseId]', params: { baseId, ...params } };
  const web = toWebRoute(path);
  return { ...web, params: { ...web.params, ...params } };
}

/** Gives a segment one encoding, whether or not it arrived encoded. */
function encodeOnce(segment: string): string {
  try {
    return encodeURIComponent(decodeURIComponent(segment));
  } catch {
    return encodeURIComponent(segment);
  }
}

const DOTS = /^(?:\.|%2e){1,2}$/i;
/** Who opens a link is signed in, and the pages lead there only when they have lost the session. */
export const isSignInPage = (path: string) => /^\/auth\/(?:login|signin|signup)/i.test(path);

/** The path of the web application that a web route stands for; nothing where it has no page for whoever is signed in. */
export function fromWebRouteParams(path?: string | string[], search?: string): string | undefined {
  // An empty segment at the start would make the next one the name of a host, and dots would lead past the check below.
  const segments = [path ?? []].flat().filter((segment) => segment && !DOTS.test(segment));
  const pathname = `/${segments.map(encodeOnce).join('/')}`;
  if (signsIn(pathname) || isSignInPage(pathname)) return undefined;
  return search ? `${pathname}?${search}` : pathname;
}
