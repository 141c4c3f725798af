import { probeFailure } from './load-failure';

const fetchMock = jest.spyOn(globalThis, 'fetch');
const signal = () => fetchMock.mock.calls.at(-1)![1]!.signal!;

beforeEach(() => jest.useFakeTimers());

test.each([
  [404, 'missing'],
  [200, 'unreadable'],
  [410, 'unreadable'],
])('an address that answers %i: %s, and its body is left alone', async (status, failure) => {
  fetchMock.mockResolvedValue(new Response('a film', { status }));
  expect(await probeFailure('https://example.com/a.mp4')).toBe(failure);
  expect(signal().aborted).toBe(true);
});

test('no answer within ten seconds: unreadable', async () => {
  fetchMock.mockImplementation(
    (_, init) =>
      new Promise((_resolve, reject) => init!.signal!.addEventListener('abort', () => reject(new Error('aborted')))),
  );
  const probe = probeFailure('https://example.com/a.mp4');
  jest.advanceTimersByTime(9_999);
  expect(signal().aborted).toBe(false);
  jest.advanceTimersByTime(1);
  expect(await probe).toBe('unreadable');
});
