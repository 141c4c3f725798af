type Params = Record<string, unknown>;

/** A screen of the navigator's state. Inside the root stands the stack of those that the user opens. */
interface OpenScreen {
  name: string;
  params?: object;
  state?: { routes: OpenScreen[] };
}

/** Of any other screen there may be several: each begins something, or shows it in another way. */
const OPEN_ONCE = /^\/(chat\/.+|settings|notifications|archived)$/;

const toPath = (pattern: string, params: object = {}) =>
  pattern.replace(/\?.*/, '').replace(/\[(\w+)\]/g, (segment, name) => String((params as Params)[name] ?? segment));

/** How many screens lie over the one that a route leads to; nothing when it has to be opened. */
export function countAbove(
  root: { routes: OpenScreen[] } | undefined,
  route: string | { pathname: string; params?: object },
): number | undefined {
  const path = typeof route === 'string' ? toPath(route) : toPath(route.pathname, route.params);
  const screens = root?.routes[0]?.state?.routes ?? [];
  const place = screens.findLastIndex(({ name, params }) => toPath(`/${name}`, params) === path);
  return place >= 0 && OPEN_ONCE.test(path) ? screens.length - 1 - place : undefined;
}
