const leaving = new Set<symbol>();
const waiting = new Set<() => void>();

function admit() {
  if (leaving.size > 0) return;
  const ready = [...waiting];
  waiting.clear();
  for (const enter of ready) enter();
}

/** Keeps other sheets from being presented while one is on its way out, until the returned function is called. */
export function holdSheets() {
  const hold = Symbol();
  leaving.add(hold);
  return () => {
    leaving.delete(hold);
    setTimeout(admit);
  };
}

/** Calls `enter` after the current event, once no sheet is on its way out. The returned function calls it off. */
export function whenSheetsMayEnter(enter: () => void) {
  waiting.add(enter);
  setTimeout(admit);
  return () => void waiting.delete(enter);
}
