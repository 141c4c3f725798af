import { AppState, type AppStateStatus } from 'react-native';

import { giveUpWaiting, whenInFront } from './when-in-front';

const listeners = jest.mocked(AppState.addEventListener).mock.calls.map(([, listener]) => listener);

async function turnTo(state: AppStateStatus) {
  AppState.currentState = state;
  listeners.forEach((listener) => listener(state));
  await Promise.resolve();
}

test('what leads out of the app waits for the user, one for each of their returns, and never for the next user', async () => {
  const opened: string[] = [];
  const open = (name: string) => whenInFront(async () => void opened.push(name));
  await open('at once');
  await turnTo('background');
  void open('first');
  void open('second');
  const last = open('third');
  await turnTo('active');
  expect(opened).toEqual(['at once', 'first']);
  await turnTo('background');
  await turnTo('active');
  expect(opened).toEqual(['at once', 'first', 'second']);
  giveUpWaiting();
  await expect(last).rejects.toThrow();
});
