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

test('what comes while the user is in another app waits for them, each dialog for the answer to the one before', () => {
  const [remove, keep] = [jest.fn(), jest.fn()];
  turnTo('background');
  showAlert('Delete it?', undefined, [
    { text: 'Cancel', style: 'cancel', onPress: keep },
    { text: 'Delete', onPress: remove },
  ]);
  // What fails several times for the same reason is told once.
  ['Too large', 'No connection', 'No connection'].forEach((reason) => showAlert('Upload failed', reason));
  turnTo('active');
  expect(open?.[0]).toBe('Delete it?');
  press('Delete');
  expect([remove, keep].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  // The second tap of a double tap finds no other dialog there.
  jest.advanceTimersByTime(500);
  expect(open).toBeUndefined();
  for (const reason of ['Too large', 'No connection']) {
    look();
    expect(open?.[1]).toBe(reason);
    press('OK');
  }
  look();
  expect(open).toBeUndefined();
});

test('what comes meanwhile is shown at once, and the others wait for its answer', () => {
  turnTo('background');
  ['First', 'Second'].forEach((title) => showAlert(title));
  turnTo('active');
  showAlert('New');
  look();
  expect(open?.[0]).toBe('New');
  press('OK');
  look();
  expect(open?.[0]).toBe('Second');
});

test('a question that is still open when the user comes back is answered before anything else is told', () => {
  const [remove, keep] = [jest.fn(), jest.fn()];
  showAlert('Delete it?', undefined, [
    { text: 'Cancel', style: 'cancel', onPress: keep },
    { text: 'Delete', onPress: remove },
  ]);
  turnTo('background');
  showAlert('Upload failed');
  turnTo('active');
  expect(open?.[0]).toBe('Delete it?');
  press('Delete');
  expect([remove, keep].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  look();
  expect(open?.[0]).toBe('Upload failed');
});

test('what is on screen is not told once more, but again after its answer; a question is always asked', () => {
  const ask = () => showAlert('Delete it?', undefined, [{ text: 'Cancel', style: 'cancel' }]);
  showAlert('Upload failed');
  showAlert('Upload failed');
  expect(show).toHaveBeenCalledTimes(1);
  press('OK');
  showAlert('Upload failed');
  ask();
  ask();
  expect(show).toHaveBeenCalledTimes(4);
});

test('a failure is told again after the user was away, as the system may have lost its dialog', () => {
  showAlert('Upload failed');
  turnTo('background');
  turnTo('active');
  showAlert('Upload failed');
  expect(show).toHaveBeenCalledTimes(2);
});

test('nothing that waited is told to the next user', () => {
  turnTo('background');
  showAlert('Saved');
  forgetAlerts();
  turnTo('active');
  expect(open).toBeUndefined();
});
