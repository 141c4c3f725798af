import { notify } from '../device/expo-modules';
import type { Phone } from '../device/user';

/** A tapped notification starts the app, before anybody is signed in and once more when the system has ended it. */
notify({ type: 'chat', baseId: 'bseDemo000000000001', chatId: 'chtDemo000000000001' }, true);

const SAID_THERE = 'I have looked at';

async function openAfterSignIn(phone: Phone) {
  await phone.signIn();
  await phone.waitFor(SAID_THERE);
}

async function openAtStart(phone: Phone) {
  await phone.waitFor(SAID_THERE);
  await phone.back();
  await phone.waitFor('Pinned');
}

export default [openAfterSignIn, openAtStart];
