import { readFiles } from '../device/files';
import { leaveCookie, readCookies } from '../device/network';
import { outside } from '../device/outside';
import { readStorage } from '../device/storage';
import type { Phone } from '../device/user';

const SECRET = 'for my eyes only';

/** Texts that the user has written, their name, and all ids of the demo server but its own, which it tells everybody. */
const ACCOUNT = /for my eyes only|Mira|(?<!ins)Demo0{3}/;

const readPhone = () => [...readStorage().flat(), ...readFiles(), ...readCookies()];

/** Signs out with a message, a draft and a picture on the phone, and checks that nothing of them is left. */
export default async function signedOut(phone: Phone) {
  await phone.signIn();
  await phone.press('New chat');
  outside.chosen = { name: 'Receipt.png', mimeType: 'image/png', content: SECRET };
  await phone.press('Add');
  await phone.press('Photos');
  await phone.waitFor('Receipt.png');
  await phone.type('Message Nuvik', `2 paragraphs, ${SECRET}`);
  await phone.press('Send', 'Reply finished');
  await phone.type('Message Nuvik', SECRET);
  await phone.settle(20);
  leaveCookie('session_of_an_app', SECRET);
  if (!readFiles().some((file) => file.includes(SECRET))) throw new Error('There is no picture to delete');

  await phone.back();
  await phone.press('Settings, Unread');
  await phone.press('Sign out');
  await phone.waitFor('Sign in with email');
  await phone.settle(20);
  const left = readPhone().filter((text) => ACCOUNT.test(text));
  if (left.length) throw new Error(`Left behind:\n${left.join('\n')}`);
}
