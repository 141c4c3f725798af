import { outside } from '../device/outside';
import type { Phone } from '../device/user';

/** Holds the empty field to talk, and sends the words that the server has understood. The user may be on the phone meanwhile. */
export default async function spokenMessage(phone: Phone) {
  await phone.signIn();
  await phone.press('New chat');
  await phone.hold('Message Nuvik', 1500);
  if (outside.asked.includes('the loudspeaker')) throw new Error('Everybody hears the call');
  await phone.press('Send');
  await phone.waitFor('Which customers did not answer yet?');
}
