import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { selectionAsync } from 'expo-haptics';

import { SegmentLabel } from './segment-label';
import { shareWidth } from './segment-widths';
import { fitLabelSize, SegmentedControl } from './segmented-control';

jest.mock('expo-haptics', () => ({ ...jest.requireActual('expo-haptics'), selectionAsync: jest.fn(async () => {}) }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [16, 100, 100, 16],
  [16, 110, 100, 14.5],
  [16, 200, 100, 11.2],
  [16, undefined, 100, 16],
  [16, 100, -3, 16],
])('a label of size %d, %s wide in a room of %d, gets size %d', (base, natural, available, size) => {
  expect(fitLabelSize(base, natural, available)).toBeCloseTo(size);
});

test.each([
  ['equal shares, while all fit', 90, [10, 20, 30], [30, 30, 30]],
  ['what each needs, with the rest shared', 90, [10, 20, 45], [15, 25, 50]],
  ['less for all, when nothing is left', 90, [20, 40, 60], [15, 30, 45]],
])('%s', (_, total, needs, widths) => expect(shareWidth(total, needs)).toEqual(widths));

const options = [
  { value: 'all', label: 'All' },
  { value: 'apps', label: 'Apps' },
  { value: 'routines', label: 'Routines' },
];

test('reports a new choice with a tick, and a repeated one only to those who ask', () => {
  const onChange = jest.fn();
  const view = render(<SegmentedControl options={options} value="all" onChange={onChange} />);
  fireEvent.press(screen.getByRole('tab', { name: 'All' }));
  expect(selectionAsync).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('tab', { name: 'Apps' }));
  expect(onChange.mock.calls).toEqual([['apps']]);
  expect(selectionAsync).toHaveBeenCalledTimes(1);

  const onReselect = jest.fn();
  view.rerender(<SegmentedControl options={options} value="all" onChange={onChange} onReselect={onReselect} />);
  fireEvent.press(screen.getByRole('tab', { name: 'All' }));
  expect(onReselect).toHaveBeenCalledWith('all');
});

test('shows its first option as selected while the value is unknown, and lets it be chosen', () => {
  const onChange = jest.fn();
  render(<SegmentedControl options={options} value="archived" onChange={onChange} />);
  fireEvent.press(screen.getByRole('tab', { name: 'All', selected: true }));
  expect(onChange).toHaveBeenCalledWith('all');
});

test('takes its width from the widest option', () => {
  render(<SegmentedControl size="sm" expandedWidth="content" options={options} value="all" onChange={jest.fn()} />);
  const copies = screen.UNSAFE_getAllByType(SegmentLabel);
  act(() => [40, 60, 50].forEach((width, index) => copies[index].props.onWidth(width)));
  act(() => jest.runOnlyPendingTimers());
  expect(screen.root).toHaveStyle({ width: 270 });
});

test('folded, it is one button that unfolds it', () => {
  const onExpand = jest.fn();
  render(
    <SegmentedControl
      options={options}
      value="apps"
      onChange={jest.fn()}
      expandedWidth={260}
      collapsed
      onExpand={onExpand}
    />,
  );
  expect(screen.queryAllByRole('tab')).toEqual([]);
  fireEvent.press(screen.getByRole('button', { name: 'Apps' }));
  expect(onExpand).toHaveBeenCalled();
});
