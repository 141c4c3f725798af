type ImportPart = (id: number, paths: Record<number, string[]>) => Promise<unknown>;

const page = new EventTarget();
const comeOnline = () => page.dispatchEvent(new Event('online'));

class ScriptError extends Event {
  filename = 'part.js';
}

/** What happens each time: the file comes cut, its connection breaks although the server answers, or nothing answers. */
type Trouble = 'cut' | 'broken' | 'silence';
let trouble: Trouble;
/** How often the client has asked whether the server answers. */
let questions: number;
/** How often it has loaded the file. */
let loads: number;

function load(script: { src: string; onerror: (event: Event) => void }) {
  loads += 1;
  if (trouble === 'cut') page.dispatchEvent(new ScriptError('error'));
  else script.onerror(new Event('error'));
}

async function answer(_src: string, { method }: RequestInit) {
  if (method === 'HEAD') questions += 1;
  if (trouble === 'silence') throw new TypeError('Failed to fetch');
  return new Response('__d(');
}

/** Asks for the file until it comes, as a screen does. */
async function insist(importPart: ImportPart) {
  for (;;) await importPart(1, { 1: ['part.js'] }).catch(({ again }) => again);
}

function begin(now: Trouble) {
  [trouble, questions, loads] = [now, 0, 0];
  Object.assign(globalThis, {
    addEventListener: page.addEventListener.bind(page),
    document: { createElement: () => ({ remove() {} }), head: { append: load } },
    ErrorEvent: ScriptError,
    fetch: answer,
  });
  void insist(require('./import-part'));
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetModules();
});
afterEach(() => jest.useRealTimers());

test('once the device is online again, a question that still fails is soon followed by the next', async () => {
  begin('silence');
  await jest.advanceTimersByTimeAsync(100_000);
  expect(questions).toBeLessThan(10);
  questions = 0;
  comeOnline();
  await jest.advanceTimersByTimeAsync(2000);
  expect(questions).toBe(2);
});

test.each(['cut', 'broken'] as const)('a file that is always %s on its way is loaded ever less often', async (now) => {
  begin(now);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(loads).toBeGreaterThan(3);
  expect(loads).toBeLessThan(8);
});
