type Params = Record<string, unknown>;

/** A screen in the navigator's state. The root contains the stack of screens that the user has opened. */
interface OpenScreen {
  name: string;
  params?: object;
  state?: { routes: OpenScreen[] };
}

/**
 * The screens that are never open twice. Any other screen may be, as each one begins something new or shows things in its own
 * way.
 */
const OPEN_ONCE = /^\/(chat\/.+|settings|notifications|archived)$/;

const toPath = (pattern: string, params: object = {}) =>
  pattern.replace(/\?.*/, '').replace(/\[(\w+)\]/g, (segment, name) => String((params as Params)[name] ?? segment));

/** The number of screens that lie over the screen of a route, or undefined if that screen has to be opened. */
export function countAbove(
  root: { routes: OpenScreen[] } | undefined,
  route: string | { pathname: string; params?: object },
): number | undefined {
  const path = typeof route === 'string' ? toPath(route) : toPath(route.pathname, route.params);
  const screens = root?.routes[0]?.state?.routes ?? [];
  const place = screens.findLastIndex(({ name, params }) => toPath(`/${name}`, params) === path);
  return place >= 0 && OPEN_ONCE.test(path) ? screens.length - 1 - place : undefined;
}
