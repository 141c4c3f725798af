import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';

import { matchPreset } from '@/api/routine/schedule-preset';
import { initI18n } from '@/shell/i18n/i18n';

import { RuleTextSheet } from './rule-text-sheet';

beforeAll(initI18n);

test('an emptied field says that it needs a rule, and is still empty when the sheet opens again', async () => {
  const rrule = 'FREQ=WEEKLY;INTERVAL=2';
  const given = { place: 'rtn1 rule', state: matchPreset(rrule), rrule, onChange: jest.fn(), onClose: jest.fn() };
  const view = render(<RuleTextSheet visible {...given} />);
  const field = await screen.findByPlaceholderText(/^FREQ/);
  expect(screen.queryByText('Set a rule')).toBeNull();
  fireEvent.changeText(field, '');
  expect(screen.getByText('Set a rule')).toBeTruthy();
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  expect(given.onClose).toHaveBeenCalled();
  view.rerender(<RuleTextSheet visible={false} {...given} />);
  view.rerender(<RuleTextSheet visible {...given} />);
  expect(screen.getByPlaceholderText(/^FREQ/).props.value).toBe('');
  expect(given.onChange).not.toHaveBeenCalled();
});
