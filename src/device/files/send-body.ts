export interface FileRequest {
  url: string;
  method: string;
  headers: Headers;
  /** Ends the request when nobody wants the file any more. */
  signal?: AbortSignal;
}

/** A connection that takes nothing more of a file for so long, or gives no answer, is dead. */
const SILENCE_MS = 2 * 60_000;

/** Sends the body of a request, however long that takes, and gives the answer's status. */
export const sendBody = (body: Blob, { url, method, headers, signal }: FileRequest, withCredentials = false) =>
  new Promise<number>((resolve, reject) => {
    const fail = () => reject(new TypeError('Network request failed'));
    if (signal?.aborted) return fail();
    const request = new XMLHttpRequest();
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(() => request.abort(), SILENCE_MS);
    };
    request.open(method, url);
    request.withCredentials = withCredentials;
    headers.forEach((value, name) => request.setRequestHeader(name, value));
    request.upload.onprogress = wait;
    request.onload = () => resolve(request.status);
    // The system may also give up by itself, and calls that no error but a timeout or an abort.
    request.onloadend = () => {
      clearTimeout(timer);
      fail();
    };
    signal?.addEventListener('abort', () => request.abort());
    wait();
    request.send(body);
  });
