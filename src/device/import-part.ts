declare const module: { exports: unknown };
declare const require: { importAll: (id: number) => unknown };

/** The files that are here, and those on their way. */
const files = new Map<string, Promise<void> | 'here'>();

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 30_000;

/** Some servers answer with their first page for a file that they no longer have. One in trouble may have it again soon. */
function findStatus({ ok, status, headers }: Response) {
  if (ok && headers.get('Content-Type')?.includes('html')) return 404;
  return status < 500 ? status : 0;
}

/** The status is 0 if no server answers. */
const askStatus = (src: string) => fetch(src, { method: 'HEAD', cache: 'no-store' }).then(findStatus, () => 0);

/**
 * The time until the next question. It grows until a file comes, for the server may answer while a file fails each time. It is
 * short again once the device is online: what is asked at that moment often still fails.
 */
let pause = FIRST_PAUSE_MS;
addEventListener('online', () => (pause = FIRST_PAUSE_MS));

async function findServer(src: string) {
  do {
    await new Promise((resolve) => {
      setTimeout(resolve, pause);
      addEventListener('online', resolve, { once: true });
    });
    pause = Math.min(2 * pause, LONGEST_PAUSE_MS);
  } while (!(await askStatus(src)));
}

/** The search for a server that answers: one request now and then, however many files are missing. */
let search: Promise<void> | undefined;

const waitForServer = (src: string) => (search ??= findServer(src).finally(() => (search = undefined)));

/** The server has another version of the client by now. */
const outdated = () => Object.assign(new Error(), { status: 404 });

/** The connection was lost. The file can be asked for again after `again`. */
const unreachable = (again: Promise<void>) => Object.assign(new Error(), { status: 0, again });

/** Fetches a file anew that was cut on its way. The browser would keep it as it came. */
const renew = (src: string) => fetch(src, { cache: 'reload' }).then((response) => response.blob());

async function loadFile(src: string) {
  const script = Object.assign(document.createElement('script'), { src });
  const loading = new AbortController();
  try {
    await new Promise((resolve, reject) => {
      Object.assign(script, { onload: resolve, onerror: reject });
      const noteError = (event: ErrorEvent) => {
        if (event.filename !== script.src) return;
        event.preventDefault();
        reject(event);
      };
      addEventListener('error', noteError, loading);
      document.head.append(script);
    });
    files.set(src, 'here');
    pause = FIRST_PAUSE_MS;
  } catch (event) {
    // The file came, but it is no whole script.
    if (event instanceof ErrorEvent) await renew(src).catch(() => {});
    files.delete(src);
    throw (await askStatus(src)) < 400 ? unreachable(waitForServer(src)) : outdated();
  } finally {
    loading.abort();
    script.remove();
  }
}

function request(src: string) {
  if (!files.has(src)) files.set(src, loadFile(src));
  return files.get(src);
}

/**
 * What `import()` does in a browser: it loads the files that the module needs, at the same time. If all of them are here, the
 * module stands in `_result` at once.
 */
module.exports = (id: number, paths: Record<number, string[]> | undefined) => {
  const missing = (paths?.[id] ?? []).map(request).filter((file) => file !== 'here');
  const importModule = () => {
    try {
      return require.importAll(id);
    } catch (error) {
      // In place of the module's file, the server has sent its first page.
      throw /unknown module/.test(String(error)) ? outdated() : error;
    }
  };
  const _result = missing.length ? Promise.all(missing).then(importModule) : importModule();
  return Object.assign(Promise.resolve(_result), { _result });
};
