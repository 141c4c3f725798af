import { unseen } from '../../demo-server/chat/strangers';
import { outside } from '../device/outside';
import type { Phone } from '../device/user';

const UNSEEN = unseen('Delete');

/** Two links with a text in the place of an id that is no id, and one that a phone could read as the address of a host. */
const ODD_LINKS = ['/chat/%E2%80%8B/a', '/base/bseDemo000000000001?fromChatId=..', '/web/%09/a:99999'];

const START = 'What are we doing today?';

/** Parts of the phone would take what stands before "\@" for the name of a user, and so ask the user's own server. */
async function openStrangeAddresses(phone: Phone) {
  const { origin, host } = new URL(outside.opened[0]);
  const address = `https://two.example\\@${host}/a`;
  // The reply repeats only the beginning, with the picture.
  const words = 'These are the sales of the last three months. There is much more to be seen at';
  await phone.type('Message Nuvik', `![Sales](${origin}/%09/a:99999) ${words} ${address}`);
  await phone.press('Send', 'Reply finished');
  if (phone.text().includes('Unsupported content')) throw new Error('The address of a picture ends the whole reply');
  await phone.press(address);
  const opened = outside.opened.at(-1);
  if (opened !== `https://two.example/@${host}/a`) throw new Error(`${address} opens ${opened}`);
}

/** Opens links that anybody could have written. */
export default async function strangeLinks(phone: Phone) {
  await phone.signIn();
  await phone.open(`/new?draft=Hello${'&a'.repeat(20_000)}`);
  if (phone.text().includes(START)) throw new Error('A link that holds up the router is read');

  for (const link of ODD_LINKS) {
    await phone.open(link);
    if (phone.text().startsWith('Something went wrong')) throw new Error(`${link} ends the client`);
  }

  await phone.open(`/new?draft=${encodeURIComponent(`What is new?${UNSEEN}`)}`);
  await phone.waitFor(START);
  // The finger was on its way to something in another app.
  phone.foreground();
  await phone.press('Send');
  if (!phone.text().includes(START)) throw new Error('A text is sent that the user has not seen');
  await phone.press('Send');
  await phone.waitFor('What is new?');
  if (phone.text().includes(UNSEEN)) throw new Error('The message says more than the user has seen');
  await openStrangeAddresses(phone);
}
