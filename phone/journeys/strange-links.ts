import { unseen } from '../../demo-server/chat/strangers';
import type { Phone } from '../device/user';

const UNSEEN = unseen('Delete');

/** In these links, the text in the place of an id is no id. */
const WITHOUT_ID = ['/chat/%E2%80%8B/a', '/base/bseDemo000000000001?fromChatId=..'];

const START = 'What are we doing today?';

/** Opens links that anybody could have written. */
export default async function strangeLinks(phone: Phone) {
  await phone.signIn();
  await phone.open(`/new?draft=Hello${'&a'.repeat(20_000)}`);
  if (phone.text().includes(START)) throw new Error('A link that holds up the router is read');

  for (const link of WITHOUT_ID) {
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
}
