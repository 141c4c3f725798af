declare const module: { exports: unknown };
declare const require: { importAll: (id: number) => unknown };

/** The files that are here, and those on their way. */
const files = new Map<string, Promise<void> | 'here'>();

/** The status is 0 without a connection, and 404 when the server has another version of the client by now. */
const failure = (status: number) => Object.assign(new Error(), { status });

/** Some servers answer with their first page for a file that they no longer have. One in trouble may have it again soon. */
function findStatus({ ok, status, headers }: Response) {
  if (ok) return headers.get('Content-Type')?.includes('html') ? 404 : 0;
  return status < 500 ? status : 0;
}

const askStatus = (src: string) => fetch(src, { method: 'HEAD', cache: 'no-store' }).then(findStatus, () => 0);

async function loadFile(src: string) {
  const script = Object.assign(document.createElement('script'), { src });
  try {
    await new Promise((resolve, reject) => {
      Object.assign(script, { onload: resolve, onerror: reject });
      document.head.append(script);
    });
    files.set(src, 'here');
  } catch {
    files.delete(src);
    throw failure(await askStatus(src));
  } finally {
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
      throw /unknown module/.test(String(error)) ? failure(404) : error;
    }
  };
  const _result = missing.length ? Promise.all(missing).then(importModule) : importModule();
  return Object.assign(Promise.resolve(_result), { _result });
};
