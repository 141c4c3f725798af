import { Alert, AppState, type AppStateStatus } from 'react-native';

import { forgetAlerts, showAlert } from './alert';

jest.unmock('./alert');

/** The dialog that is open, as the system has it: a new one takes its place, and one that comes from the background is lost. */
let open: Parameters<typeof Alert.alert> | undefined;

const show = jest.spyOn(Alert, 'alert').mockImplementation((...dialog) => {
  if (AppState.currentState === 'background') return;
  const [, , , before] = open ?? [];
  open = dialog;
  before?.onDismiss?.();
});

const listeners = jest.mocked(AppState.addEventListener).mock.calls.map(([, listener]) => listener);

function turnTo(state: AppStateStatus) {
  AppState.currentState = state;
  listeners.forEach((listener) => listener(state));
}

function press(text: string) {
  const [, , buttons] = open!;
  open = undefined;
  buttons!.find((button) => button.text === text)!.onPress!();
}

beforeEach(() => {
  forgetAlerts();
  open = undefined;
  show.mockClear();
  turnTo('active');
});

test('what comes while the user is in another app waits for them, and each dialog for the answer to the one before', () => {
  const [remove, keep] = [jest.fn(), jest.fn()];
  showAlert('Delete it?', undefined, [
    { text: 'Cancel', style: 'cancel', onPress: keep },
    { text: 'Delete', onPress: remove },
  ]);
  turnTo('background');
  showAlert('Saved');
  showAlert('Sent');
  turnTo('active');
  expect(open?.[0]).toBe('Delete it?');
  press('Delete');
  expect(remove).toHaveBeenCalledTimes(1);
  expect(keep).not.toHaveBeenCalled();
  expect(open?.[0]).toBe('Saved');
  press('OK');
  expect(open?.[0]).toBe('Sent');
  press('OK');
  expect(open).toBeUndefined();
});

test('a dialog that the system has lost comes again when the user is back', () => {
  showAlert('Saved');
  open = undefined;
  turnTo('background');
  turnTo('active');
  expect(open?.[0]).toBe('Saved');
});

test('nothing is told or asked to the next user', () => {
  const remove = jest.fn();
  showAlert('Delete it?', undefined, [{ text: 'Delete', onPress: remove }]);
  showAlert('Saved');
  forgetAlerts();
  press('Delete');
  expect(remove).not.toHaveBeenCalled();
  expect(open).toBeUndefined();
  showAlert('Signed out');
  expect(open?.[0]).toBe('Signed out');
});
