import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { Pressable } from '@/device/views/pressable';

import { LiftArea } from './lift-area';
import { useHand } from './use-hand';

type Step = 'lift' | 'drop' | 'wait' | 'down' | 'up' | 'key';

test.each<[title: string, steps: Step[], count: number]>([
  ['that ends a drag', ['down', 'lift', 'drop', 'up'], 0],
  ['of another finger during a drag', ['lift', 'down', 'up'], 0],
  ['that begins right after a drag', ['lift', 'drop', 'down', 'wait', 'up'], 0],
  ['that begins a moment later', ['lift', 'drop', 'wait', 'down', 'up'], 1],
  ['by a key or a screen reader', ['lift', 'drop', 'key'], 1],
])('a press %s', (_title, steps, count) => {
  jest.useFakeTimers();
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
  const event = (place?: number) => ({ timeStamp: performance.now(), nativeEvent: { pageX: place, pageY: place } });
  const run: Record<Step, () => unknown> = {
    lift: () => hand.show({}),
    drop: () => hand.release({}, 0),
    wait: () => jest.advanceTimersByTime(200),
    down: () => fireEvent(row, 'pressIn', event(9)),
    up: () => fireEvent.press(row, event(9)),
    key: () => fireEvent.press(row, event()),
  };
  for (const step of steps) {
    act(() => void run[step]());
    jest.advanceTimersByTime(100);
  }
  expect(onPress).toHaveBeenCalledTimes(count);
});
