/** Makes a promise that never resolves, and the function that rejects it. */
function createEnd() {
  let fail: (error: Error) => void = () => {};
  const end = new Promise<never>((_, reject) => (fail = reject));
  end.catch(() => {});
  return { end, fail };
}

type Answer = Response | Promise<Response>;

/** A fault on the way to the server. It happens to the first call that fits. */
export interface Detour {
  path: RegExp;
  method?: string;
  /** Gives the answer to the call. The server only learns of the call if this asks for the server's answer. */
  meet: (answer: () => Promise<Response>) => Answer;
}

/** The network between client and server. It can break down in the middle of an answer. */
export class Network {
  isUp = true;
  detours: Detour[] = [];
  /** Rejects when all connections that are open now break. */
  private common = createEnd();

  constructor(private readonly server: (request: Request) => Answer) {}

  fetch = async (input: RequestInfo | URL, init?: RequestInit): Promise<Response> => {
    if (!this.isUp) throw new TypeError('Network request failed');
    const request = new Request(input, init);
    request.signal.throwIfAborted();
    const own = createEnd();
    request.signal.addEventListener('abort', () => own.fail(new DOMException('Aborted', 'AbortError')));
    const end = Promise.race([this.common.end, own.end]);
    const response = await Promise.race([this.pass(request), end]);
    const source = response.body?.getReader();
    if (!source) return response;

    end.catch(() => source.cancel()).catch(() => {});
    const body = new ReadableStream<Uint8Array>({
      async pull(answer) {
        const { done, value } = await Promise.race([source.read(), end]);
        if (done) answer.close();
        else answer.enqueue(value);
      },
      cancel: (reason) => source.cancel(reason),
    });
    return new Response(body, response);
  };

  /** Breaks every connection, and allows no new one until `isUp` is set again. */
  goDown(): void {
    this.isUp = false;
    this.breakConnections();
  }

  breakConnections(): void {
    this.common.fail(new TypeError('network error'));
    this.common = createEnd();
  }

  private async pass(request: Request): Promise<Response> {
    const { pathname } = new URL(request.url);
    const fits = ({ path, method = request.method }: Detour) => path.test(pathname) && method === request.method;
    const index = this.detours.findIndex(fits);
    if (index < 0) return this.server(request);
    const [{ meet }] = this.detours.splice(index, 1);
    return meet(async () => this.server(request.clone()));
  }
}
