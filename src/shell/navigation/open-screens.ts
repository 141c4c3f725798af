type Params = Record<string, unknown>;

/** A screen in the navigator's state. The root contains the stack of screens that the user has opened. */
interface OpenScreen {
  name: string;
  params?: object;
  state?: { routes: OpenScreen[] };
}

/** The screens that may close and be opened again: what is typed there is kept. */
const KEPT = /^\/(chat\/.+|new|base\/[^/]+\/index|settings|notifications|archived)$/;

const toPath = (pattern: string, params: object = {}) =>
  pattern.replace(/\?.*/, '').replace(/\[(\w+)\]/g, (segment, name) => String((params as Params)[name] ?? segment));

/**
 * The number of screens to close on the way back to the screen of a route. Undefined if that screen has to be opened, for the
 * first time or once more.
 */
export function countAbove(
  root: { routes: OpenScreen[] } | undefined,
  route: string | { pathname: string; params?: object },
): number | undefined {
  const path = typeof route === 'string' ? toPath(route) : toPath(route.pathname, route.params);
  // "New chat" begins another one each time.
  if (path === '/new') return undefined;
  const screens = (root?.routes[0]?.state?.routes ?? []).map(({ name, params }) => toPath(`/${name}`, params));
  // The screen in front stays, whichever it is. A route leaves out the "index" in the name of its screen.
  if (screens.at(-1)?.replace(/\/index$/, '') === path) return 0;
  const place = screens.lastIndexOf(path);
  const canReturn = place >= 0 && screens.slice(place).every((screen) => KEPT.test(screen));
  return canReturn ? screens.length - 1 - place : undefined;
}
