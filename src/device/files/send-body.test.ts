import { sendBody } from './send-body';

const MINUTE = 60_000;

/** A network on which nothing moves by itself. */
class StillRequest {
  static last: StillRequest;
  upload: { onprogress?: () => void } = {};
  onloadend = () => {};
  abort = jest.fn(() => this.onloadend());
  open = jest.fn();
  send = jest.fn();
  constructor() {
    StillRequest.last = this;
  }
}

const send = (signal?: AbortSignal) =>
  sendBody(new Blob(['a']), { url: 'https://one.example/a', method: 'PUT', headers: new Headers(), signal });

beforeEach(() => void Object.assign(global, { XMLHttpRequest: StillRequest }));

test('an upload that the system breaks off counts as failed', async () => {
  const sent = send();
  StillRequest.last.onloadend();
  await expect(sent).rejects.toThrow('Network request failed');
});

test('a slow upload goes on as long as anything of it gets through, and a dead one ends', async () => {
  jest.useFakeTimers();
  const failure = expect(send()).rejects.toThrow('Network request failed');
  for (let minute = 0; minute < 10; minute += 1) {
    await jest.advanceTimersByTimeAsync(MINUTE);
    StillRequest.last.upload.onprogress!();
  }
  expect(StillRequest.last.abort).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(3 * MINUTE);
  await failure;
  expect(StillRequest.last.abort).toHaveBeenCalled();
});

test('an upload that was called off is stopped, or never begins', async () => {
  const removal = new AbortController();
  const sent = send(removal.signal);
  const { last } = StillRequest;
  removal.abort();
  await expect(sent).rejects.toThrow('Network request failed');
  await expect(send(removal.signal)).rejects.toThrow('Network request failed');
  expect([last.abort.mock.calls.length, StillRequest.last]).toEqual([1, last]);
});
