const beginnings: (() => void)[] = [];
let isUsed = false;

/** Sets up a part of the server's state: now, and anew for each further server in this process. */
export function atStart(begin: () => void) {
  beginnings.push(begin);
  begin();
}

/** Sets up the whole state anew, so that nothing of one test is left for the next. */
export function beginAnew() {
  if (isUsed) beginnings.forEach((begin) => begin());
  isUsed = true;
}
