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

/** Long enough for the user to have seen what has come up. */
const look = () => void jest.advanceTimersByTime(600);

beforeEach(() => {
  jest.useFakeTimers();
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
  look();
  expect(open?.[0]).toBe('Saved');
  press('OK');
  look();
  expect(open?.[0]).toBe('Sent');
  press('OK');
  look();
  expect(open).toBeUndefined();
});

test('the second tap of a double tap answers no question that was waiting', () => {
  showAlert('Saved');
  showAlert('Load it?', undefined, [{ text: 'Load' }]);
  press('OK');
  jest.advanceTimersByTime(500);
  expect(open).toBeUndefined();
  look();
  expect(open?.[0]).toBe('Load it?');
});

test('what fails several times for the same reason is told once, until that was read', () => {
  const fail = (reason: string) => showAlert('Upload failed', reason);
  ['Too large', 'No connection', 'No connection', 'Too large'].forEach(fail);
  press('OK');
  look();
  press('OK');
  look();
  expect(open).toBeUndefined();
  fail('Too large');
  expect(open?.[1]).toBe('Too large');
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
