import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';

import { SearchSheet } from './search-sheet';

const entries = Array.from({ length: 100 }, (_, index) => `entry ${index + 1}`);
const find = (query: string) => entries.filter((entry) => entry.includes(query));

const sheet = (visible: boolean) => (
  <SearchSheet
    visible={visible}
    onClose={() => {}}
    placeholder="Search"
    empty="Nothing"
    filter={find}
    renderRow={(entry) => <Text key={entry}>{entry}</Text>}
  />
);

const rows = () => screen.queryAllByText(/^entry/, { includeHiddenElements: true }).length;
const scrollTo = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { y }, layoutMeasurement: { height: 600 }, contentSize: { height: 2000 } },
  });
/** A sheet comes and goes in several turns of the event loop. */
const settle = () => {
  for (let turn = 0; turn < 3; turn++) act(() => jest.advanceTimersByTime(300));
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('shows a page more near the end, and starts over with each query and each opening', () => {
  const view = render(sheet(true));
  settle();
  expect(rows()).toBe(40);
  scrollTo(1079);
  expect(rows()).toBe(40);
  scrollTo(1080);
  expect(rows()).toBe(80);
  scrollTo(1080);
  expect(rows()).toBe(100);

  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'entry');
  expect(rows()).toBe(40);
  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'entries');
  expect(screen.getByText('Nothing')).toBeTruthy();

  view.rerender(sheet(false));
  expect(rows()).toBe(40);
  settle();
  view.rerender(sheet(true));
  settle();
  expect(screen.getByPlaceholderText('Search').props.value).toBe('');
});
