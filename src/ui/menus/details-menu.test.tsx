import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, Text, View } from 'react-native';

import { DetailsMenu } from './details-menu';
import { placeDetails } from './details-popup';

const insets = { top: 24, bottom: 16, left: 0, right: 0 };
const phone = { width: 400, height: 900 };

test.each([
  ['near the top', { x: 340, y: 100 }, { left: 52, width: 320, top: 140, maxHeight: 585 }],
  ['near the bottom', { x: 340, y: 800 }, { left: 52, width: 320, bottom: 108, maxHeight: 585 }],
  ['at the left edge', { x: 0, y: 300 }, { left: 16, width: 320, top: 340, maxHeight: 528 }],
])('the list opens %s', (_, corner, place) => {
  expect(placeDetails({ ...corner, width: 32, height: 32 }, phone, insets)).toEqual(place);
});

test('a choice closes the list, and so does a turn of the phone', () => {
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation((done) => done(0, 0, 32, 32));
  const onSelect = jest.fn();
  render(
    <DetailsMenu
      items={[
        { id: 'de', title: 'Deutsch', subtitle: 'German' },
        { id: 'fr', title: 'Français' },
      ]}
      selectedId="de"
      onSelect={onSelect}
      accessibilityLabel="Language"
    >
      <Text>Deutsch</Text>
    </DetailsMenu>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Language' }));
  expect(screen.getByRole('radio', { name: 'Deutsch, German' })).toBeChecked();
  fireEvent.press(screen.getByRole('radio', { name: 'Français' }));
  expect(onSelect).toHaveBeenCalledWith('fr');
  expect(screen.queryByRole('radio')).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Language' }));
  const { width, height, ...window } = Dimensions.get('window');
  act(() => Dimensions.set({ window: { ...window, width: height, height: width } }));
  expect(screen.queryByRole('radio')).toBeNull();
});
