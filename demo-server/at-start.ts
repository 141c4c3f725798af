const beginnings: (() => void)[] = [];
let isUsed = false;

/** Sets up a part of the server's state: now, and anew for each further server in this process. */
export function atStart(begin: () => void) {
  beginnings.push(begin);
  begin();
}

/** What a test does with its server is not there in the next one. */
export function beginAnew() {
  if (isUsed) beginnings.forEach((begin) => begin());
  isUsed = true;
}
