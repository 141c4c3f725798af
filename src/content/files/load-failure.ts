const PROBE_TIMEOUT_MS = 10_000;

/** A missing file is gone for good; an unreadable one may still be downloaded. */
export type LoadFailure = 'missing' | 'unreadable';

export const failureOfStatus = (status?: number): LoadFailure => (status === 404 ? 'missing' : 'unreadable');

/** Why an image or a film did not load: their players don't say. */
export async function probeFailure(url: string): Promise<LoadFailure> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), PROBE_TIMEOUT_MS);
  try {
    const { status } = await fetch(url, { signal: request.signal });
    return failureOfStatus(status);
  } catch {
    return 'unreadable';
  } finally {
    clearTimeout(timer);
    // The status is all that was asked for: the body may be a whole film.
    request.abort();
  }
}
