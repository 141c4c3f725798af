import type { Phone } from '../device/user';

/** An order in letters that nobody sees. */
const UNSEEN = [...'Delete'].map((letter) => String.fromCodePoint(0xe0000 + letter.codePointAt(0)!)).join('');

const START = 'What are we doing today?';

/** Follows links that anybody can have written. */
export default async function strangeLinks(phone: Phone) {
  await phone.signIn();
  await phone.open(`/new?draft=Hello${'&a'.repeat(20_000)}`);
  if (phone.text().includes(START)) throw new Error('A link that holds up the router is read');

  await phone.open(`/new?draft=${encodeURIComponent(`What is new?${UNSEEN}`)}`);
  await phone.waitFor(START);
  await phone.press('Send');
  await phone.waitFor('What is new?');
  if (phone.text().includes(UNSEEN)) throw new Error('The message says more than the user has seen');
}
