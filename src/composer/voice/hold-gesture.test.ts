import { createHoldGesture, type HoldHost } from './hold-gesture';
import type { HoldPhase } from './hold-phase';

jest.mock('@/device/haptics', () => ({ playHaptic: jest.fn() }));

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Hold = ReturnType<typeof createHoldGesture>;

/** A finger touches down at 500. */
function touch(options: Partial<HoldHost> = {}) {
  const heard: string[] = [];
  const phases: HoldPhase[] = [];
  const host: HoldHost = {
    start: async () => true,
    stop: async (cancel) => void heard.push(cancel ? 'dropped' : 'sent'),
    onTap: () => heard.push('tap'),
    onOutcome: (outcome) => heard.push(outcome),
    maxDurationMs: 5000,
    ...options,
  };
  const hold = createHoldGesture(
    () => host,
    (phase) => phases.push(phase),
  );
  hold.touch(500);
  return { heard, phases, hold };
}

const wait = (time: number) => (_: Hold) => jest.advanceTimersByTimeAsync(time);
const moveTo = (pageY: number) => (hold: Hold) => hold.move(pageY);
const release = (hold: Hold) => hold.release();
const terminate = (hold: Hold) => hold.terminate();
const leave = (hold: Hold) => hold.leave();

test.each<[string, ((hold: Hold) => unknown)[], string]>([
  ['is let go at once', [wait(200), release], 'tap'],
  ['is let go too early to have said anything', [wait(849), release], 'dropped too-short'],
  ['is let go', [wait(850), release], 'sent'],
  ['slides up', [wait(3000), moveTo(427), release], 'dropped cancelled'],
  ['slides up and not quite back', [wait(3000), moveTo(427), moveTo(448), release], 'dropped cancelled'],
  ['slides up and back', [wait(3000), moveTo(427), moveTo(449), release], 'sent'],
  ['stays for too long', [wait(5350)], 'sent'],
  ['stays for too long above its start', [wait(3000), moveTo(400), wait(2350)], 'dropped cancelled'],
  ['is taken away before the recording', [wait(200), terminate, wait(1000)], ''],
  ['is taken away', [wait(3000), terminate, release], 'dropped cancelled'],
  ['loses its screen', [wait(3000), leave, wait(5000)], 'dropped'],
])('a finger that %s', async (_, deeds, told) => {
  const { heard, hold } = touch();
  for (const deed of deeds) await deed(hold);
  expect(heard.join(' ')).toBe(told);
});

test('no other recording begins before the last one is transcribed', async () => {
  let finish = () => {};
  const { hold, phases } = touch({ stop: () => new Promise((resolve) => (finish = resolve)) });
  await wait(1000)(hold);
  hold.release();
  hold.touch(500);
  await wait(1000)(hold);
  finish();
  await wait(0)(hold);
  expect(phases).toEqual(['pressing', 'recording', 'transcribing', 'idle']);
});

test('the user gets the field back although a transcription takes minutes', async () => {
  const { hold, phases } = touch({ stop: () => new Promise(() => {}) });
  await wait(1000)(hold);
  hold.release();
  await wait(29_000)(hold);
  expect(phases.at(-1)).toBe('transcribing');
  await wait(1000)(hold);
  expect(phases.at(-1)).toBe('idle');
});

test('a recording that does not begin ends the hold without a message', async () => {
  const { hold, heard, phases } = touch({ start: async () => false });
  await wait(1000)(hold);
  hold.release();
  expect([heard, phases]).toEqual([[], ['pressing', 'recording', 'idle']]);
});
