import { act, fireEvent, render } from '@testing-library/react-native';
import { ScrollView, Text, View } from 'react-native';

import { QuestionPager } from './question-pager';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('whoever turns a busy phone stays at the question where they were, and a swipe still leads on', () => {
  const onIndexChange = jest.fn();
  const { UNSAFE_root: root } = render(
    <QuestionPager index={5} onIndexChange={onIndexChange}>
      {Array.from({ length: 8 }, (_, page) => (
        <Text key={page}>{page}</Text>
      ))}
    </QuestionPager>,
  );
  const rest = () => act(() => jest.runAllTimers());
  const resize = (width: number) =>
    fireEvent(root.findAllByType(View)[0], 'layout', { nativeEvent: { layout: { width } } });
  const tell = (event: string, x: number, width: number, pages = 8 * width) =>
    fireEvent(root.findByType(ScrollView), event, {
      nativeEvent: { contentOffset: { x }, layoutMeasurement: { width }, contentSize: { width: pages } },
    });
  resize(400);
  rest();

  resize(800);
  // The pages have yet to grow.
  tell('scroll', 2400, 800, 3200);
  rest();
  resize(400);
  // The sixth page stood behind the new end, and the pager has yet to hear where it belongs.
  tell('scroll', 2800, 400);
  rest();
  expect(onIndexChange).not.toHaveBeenCalled();

  tell('scrollBeginDrag', 2000, 400);
  tell('scroll', 2300, 400);
  tell('scrollEndDrag', 2300, 400);
  rest();
  expect(onIndexChange.mock.calls).toEqual([[6]]);
});
