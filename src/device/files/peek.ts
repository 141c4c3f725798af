const TIMEOUT_MS = 10_000;

/** Loads only as much of a file as `read` takes from the answer, because the rest may be a whole film. */
export async function peek<Result>(
  url: string,
  read: (response: Response) => Result | Promise<Result>,
  headers?: Record<string, string>,
): Promise<Result> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), TIMEOUT_MS);
  try {
    return await read(await fetch(url, { headers, signal: request.signal }));
  } finally {
    clearTimeout(timer);
    request.abort();
  }
}
