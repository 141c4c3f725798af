import type { Dice } from './dice';
import type { Detour } from './network';

const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

const withBody = ({ status, headers }: Response, body: BodyInit | null) => new Response(body, { status, headers });

/** Changes the stream of an answer. Each piece of the stream is one event. */
function rewrite(response: Response, change: (pieces: AsyncIterable<Uint8Array>) => AsyncIterable<Uint8Array>) {
  if (!response.body) return response;
  const pieces = change(response.body as unknown as AsyncIterable<Uint8Array>)[Symbol.asyncIterator]();
  const body = new ReadableStream<Uint8Array>(
    {
      async pull(stream) {
        const { done, value } = await pieces.next();
        if (done) stream.close();
        else stream.enqueue(value);
      },
      cancel: async () => void (await pieces.return?.()),
    },
    { highWaterMark: 0 },
  );
  return withBody(response, body);
}

/** Ends the stream in the middle of a line. */
const cutAfter = (bytes: number, end: () => Promise<unknown>) =>
  async function* cut(pieces: AsyncIterable<Uint8Array>) {
    let left = bytes;
    for await (const piece of pieces) {
      yield piece.subarray(0, left);
      left -= piece.length;
      if (left <= 0) break;
    }
    await end();
  };

const repeat = (from: number, count: number) =>
  async function* twice(pieces: AsyncIterable<Uint8Array>) {
    const held: Uint8Array[] = [];
    let index = 0;
    for await (const piece of pieces) {
      yield piece;
      if (index >= from && index < from + count) held.push(piece);
      if (index === from + count) yield* held;
      index += 1;
    }
  };

const recut = (size: number) =>
  async function* cut(pieces: AsyncIterable<Uint8Array>) {
    for await (const piece of pieces)
      for (let at = 0; at < piece.length; at += size) yield piece.subarray(at, at + size);
  };

const ENDINGS = {
  silence: () => new Promise(() => {}),
  drop: () => wait(10).then(() => Promise.reject(new TypeError('network error'))),
  close: () => wait(10),
};

const page = (type: string, body: string) => new Response(body, { status: 200, headers: { 'content-type': type } });

type Maker = (dice: Dice, chatId: string) => Detour;

/** Each of these does to a single call what a bad network, or a proxy on the way, may do to it. */
export const DETOURS: Record<string, Maker> = {
  'cut line': ({ pick, roll }, chatId) => {
    const cut = cutAfter(1 + roll(3000), pick(Object.values(ENDINGS)));
    return { path: new RegExp(pick([`${chatId}$`, '/stream$'])), meet: async (answer) => rewrite(await answer(), cut) };
  },
  'events twice': ({ pick, roll }, chatId) => {
    const again = repeat(roll(30), 1 + roll(4));
    return {
      path: new RegExp(pick([`${chatId}$`, '/stream$'])),
      meet: async (answer) => rewrite(await answer(), again),
    };
  },
  'other pieces': ({ pick, roll }, chatId) => {
    const cut = recut(1 + roll(40));
    return { path: new RegExp(pick([`${chatId}$`, '/stream$'])), meet: async (answer) => rewrite(await answer(), cut) };
  },
  'half an answer': ({ pick, roll }) => {
    const cut = cutAfter(1 + roll(300), ENDINGS.close);
    return { path: pick([/\/status$/, /\/messages$/]), meet: async (answer) => rewrite(await answer(), cut) };
  },
  'old answer': ({ pick, roll }) => {
    const delay = roll(8000);
    const meet = async (answer: () => Promise<Response>) => {
      const response = await answer();
      const text = await response.text();
      await wait(delay);
      return withBody(response, text);
    };
    return { path: pick([/\/status$/, /\/messages$/]), meet };
  },
  'empty answer': ({ pick }, chatId) => ({
    path: new RegExp(pick([`${chatId}$`, '/stream$', '/status$', '/messages$'])),
    meet: () => page('application/json', ''),
  }),
  'web page': ({ pick }, chatId) => ({
    path: new RegExp(pick([`${chatId}$`, '/stream$', '/status$', '/messages$'])),
    meet: () => page('text/html', '<html><body>Please sign in to the network</body></html>'),
  }),
  'lost answer': ({ pick, roll }, chatId) => {
    const delay = 30 + roll(1000);
    const meet = async (answer: () => Promise<Response>) => {
      const { body } = await answer();
      body?.cancel().catch(() => {});
      await wait(delay);
      throw new TypeError('network error');
    };
    return { path: new RegExp(pick([`${chatId}$`, `${chatId}$`, '/stream$', '/status$', '/messages$'])), meet };
  },
  'late answer': ({ roll }, chatId) => {
    const delay = roll(8000);
    const meet = async (answer: () => Promise<Response>) => {
      const response = await answer();
      await wait(delay);
      return response;
    };
    return { path: new RegExp(`${chatId}$`), method: 'POST', meet };
  },
  'said twice': (_, chatId) => ({
    path: new RegExp(`${chatId}$`),
    method: 'POST',
    meet: async (answer) => {
      (await answer()).body?.cancel().catch(() => {});
      return answer();
    },
  }),
};
