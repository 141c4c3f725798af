interface NavigatorState {
  /** A navigator that has not mounted yet tells no position; it opens on its last route. */
  index?: number;
  routes: readonly { key?: string; state?: NavigatorState }[];
}

/** The keys of all routes, each before its nested ones, and the deepest route in focus. */
export function flattenStack(root: NavigatorState | undefined) {
  const order: string[] = [];
  let focused: string | undefined;

  const walk = ({ routes, index = routes.length - 1 }: NavigatorState, onPath: boolean) =>
    routes.forEach(({ key, state }, position) => {
      const isFocused = onPath && position === index;
      if (key) order.push(key);
      if (key && isFocused) focused = key;
      if (state) walk(state, isFocused);
    });

  if (root) walk(root, true);
  return { order, focused };
}
