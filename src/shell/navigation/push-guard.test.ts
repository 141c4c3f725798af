import { admitPush } from './push-guard';

test('a burst of taps opens one screen in 600 ms', () => {
  const start = 1_000_000;
  const taps = Array.from({ length: 13 }, (_, tap) => tap * 100);
  expect(taps.filter((after) => admitPush(start + after))).toEqual([0, 600, 1200]);
});

test('a clock that is set back keeps no screen closed', () => {
  expect([9_000_000, 5_000_000].map((time) => admitPush(time))).toEqual([true, true]);
});
