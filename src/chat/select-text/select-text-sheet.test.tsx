import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';

import { initI18n } from '@/shell/i18n/i18n';

import { selectText, useSelectText } from './select-text';
import { SelectTextSheet } from './select-text-sheet';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));

beforeAll(initI18n);
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

test('the sheet copies its text, and still shows the text while it closes', () => {
  render(<SelectTextSheet />);
  act(() => selectText('  \n'));
  expect(useSelectText.getState().text).toBeUndefined();

  act(() => selectText(' Hello \n'));
  pass(10);
  fireEvent.press(screen.getByRole('button', { name: 'Copy' }));
  expect(setStringAsync).toHaveBeenCalledWith('Hello');
  pass(1000);
  fireEvent.press(screen.getByRole('button', { name: 'Copied' }));
  pass(1500);
  expect(screen.getByRole('button', { name: 'Copied' })).toBeOnTheScreen();
  pass(100);
  expect(screen.getByRole('button', { name: 'Copy' })).toBeOnTheScreen();

  act(() => useSelectText.getState().close());
  expect(screen.getByText('Hello', { includeHiddenElements: true })).toBeOnTheScreen();
  pass(300);
  expect(screen.queryByText('Hello')).toBeNull();
});
