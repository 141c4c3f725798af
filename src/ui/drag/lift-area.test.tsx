import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { Pressable } from '@/device/views/pressable';

import { LiftArea } from './lift-area';
import { useHand } from './use-hand';

const HELD_FROM = 1000;
const HELD_UNTIL = 2000;

test.each([
  ['that ends a drag', 600, HELD_UNTIL, 0],
  ['of another finger during a drag', 1800, 1900, 0],
  ['that begins right after a drag', 2200, 2300, 0],
  ['that begins a moment later', 2260, 2300, 1],
  ['by a key or a screen reader', undefined, 2010, 1],
])('a press %s', (_title, downAt, upAt, count) => {
  const clock = jest.spyOn(performance, 'now');
  const onPress = jest.fn();
  let hand: ReturnType<typeof useHand>;
  function List() {
    hand = useHand();
    const [onLift, onMove, onDrop, onCancel] = Array(4).fill(jest.fn());
    return (
      <LiftArea grip={{ ...hand.shared, onLift, onMove, onDrop, onCancel }} height={44}>
        <Pressable role="button" onPress={onPress} />
      </LiftArea>
    );
  }
  render(<List />);
  const row = screen.getByRole('button');
  const steps = [
    [HELD_FROM, () => hand.show({})],
    [HELD_UNTIL, () => hand.release({}, 0)],
    [downAt, () => fireEvent(row, 'pressIn', { timeStamp: downAt, nativeEvent: {} })],
    [upAt, () => fireEvent.press(row, { timeStamp: upAt, nativeEvent: { pageX: downAt && 9, pageY: 9 } })],
  ] as const;
  for (const [time = Infinity, run] of steps.toSorted(([one = Infinity], [other = Infinity]) => one - other)) {
    clock.mockReturnValue(time);
    if (time < Infinity) act(run);
  }
  expect(onPress).toHaveBeenCalledTimes(count);
});
