import { createScrollPressGuard } from './scroll-press-guard';

const at = (pageX = 0, pageY = 0, identifier: number | undefined = 1) => ({ identifier, pageX, pageY });

function setUp() {
  const clock = { now: 1000 };
  return { clock, guard: createScrollPressGuard(() => clock.now) };
}
type Guard = ReturnType<typeof setUp>['guard'];

test.each<[string, boolean, (guard: Guard) => void]>([
  ['touch', true, (guard) => guard.startTouch(at())],
  ['touch that drifts by 8', true, (guard) => (guard.startTouch(at()), guard.moveTouch(at(0, 8)))],
  ['touch that drifts by 9 and returns', false, (guard) => (guard.startTouch(at()), guard.moveTouch(at(0, 9)))],
  ['touch joined by a finger', false, (guard) => (guard.startTouch(at()), guard.moveTouch(at(0, 0, 2)))],
  ['touch whose start was not reported', false, () => {}],
  ['touch that scrolls', false, (guard) => (guard.startTouch(at()), guard.startScroll('all'), guard.endScroll('all'))],
  [
    'touch that stops a scroll',
    false,
    (guard) => (guard.startScroll('all'), guard.startTouch(at()), guard.endScroll('all')),
  ],
  [
    'touch after a forgotten scroll',
    true,
    (guard) => (guard.startScroll('all'), guard.reset(), guard.startTouch(at())),
  ],
])('a %s may press: %s', (_, allowed, gesture) => {
  const { guard } = setUp();
  gesture(guard);
  expect(guard.canPress(at())).toBe(allowed);
});

test('a finger that lifts elsewhere, or another one, presses nothing', () => {
  const { guard } = setUp();
  guard.startTouch(at());
  expect([guard.canPress(at(0, 0, 2)), guard.canPress(at(9)), guard.canPress(at())]).toEqual([false, false, false]);
});

test('the first touch right after a scroll presses nothing, the next one does', () => {
  const { guard, clock } = setUp();
  const tap = () => (guard.startTouch(at()), guard.canPress(at()));
  const scroll = () => (guard.startScroll('pager'), guard.endScroll('pager'));
  scroll();
  clock.now += 20;
  expect([tap(), tap()]).toEqual([false, true]);
  guard.reset();
  scroll();
  clock.now += 40;
  expect(tap()).toBe(true);
});

test('after the touch that stopped a scroll the next one presses at once', () => {
  const { guard } = setUp();
  guard.startScroll('all');
  guard.startTouch(at());
  guard.endScroll('all');
  guard.startTouch(at());
  expect(guard.canPress(at())).toBe(true);
});

test('a press without a touch, as of a mouse, counts while the list scrolls', () => {
  const { guard } = setUp();
  guard.startScroll('all');
  expect(guard.canPress({ pageX: 0, pageY: 0 })).toBe(true);
});
