import { admitPush } from './push-guard';

test('fast taps open one screen every 600 ms', () => {
  const start = 1_000_000;
  const taps = Array.from({ length: 13 }, (_, tap) => tap * 100);
  expect(taps.filter((after) => admitPush(start + after))).toEqual([0, 600, 1200]);
});

test('screens still open after the clock was set back', () => {
  expect([9_000_000, 5_000_000].map((time) => admitPush(time))).toEqual([true, true]);
});
