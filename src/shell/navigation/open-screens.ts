type Params = Record<string, unknown>;

/** A screen in the navigator's state. The root contains the stack of screens that the user has opened. */
interface OpenScreen {
  name: string;
  params?: object;
  state?: { routes: OpenScreen[] };
}

/**
 * The screens to which the home goes back. Any other screen it opens again, as each one begins something new or shows things in
 * its own way.
 */
const RETURNABLE = /^\/(chat\/.+|settings|notifications|archived)$/;

/** The screens that may close on the way back: what is typed there is kept. */
const CLOSABLE = /^\/(chat\/.+|new|base\/[^/]+\/index|settings|notifications|archived)$/;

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
  const screens = (root?.routes[0]?.state?.routes ?? []).map(({ name, params }) => toPath(`/${name}`, params));
  const above = screens.slice(screens.lastIndexOf(path) + 1);
  const canReturn = RETURNABLE.test(path) && screens.includes(path) && above.every((screen) => CLOSABLE.test(screen));
  return canReturn ? above.length : undefined;
}
