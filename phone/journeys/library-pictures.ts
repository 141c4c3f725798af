import { readFiles } from '../device/files';
import { uploads } from '../device/network';
import { outside } from '../device/outside';
import { find, type Phone } from '../device/user';

/** The pictures that the user chooses, each with the name and the type under which it has to be uploaded. */
const PICTURES = [
  [{ name: 'party.gif', mimeType: 'image/gif', content: 'GIF89a' }, 'party.gif', 'image/gif'],
  [{ name: 'logo.webp', mimeType: 'image/webp', content: 'RIFF\0\0\0\0WEBP' }, 'logo.webp', 'image/webp'],
  [{ name: 'beach.heic', mimeType: 'image/heic', content: '\0\0\0\x18ftypheic' }, 'beach.jpg', 'image/jpeg'],
  [{ name: 'saved.jpg', mimeType: 'image/jpeg', content: 'GIF89a' }, 'saved.gif', 'image/gif'],
] as const;

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * Sends pictures from the library. Only the photo may be turned into a JPEG. The phone's copies go when the next picture is
 * added a day later.
 */
export default async function libraryPictures(phone: Phone) {
  await phone.signIn();
  await phone.press('New chat');
  for (const [index, [chosen, name, type]] of PICTURES.entries()) {
    outside.chosen = chosen;
    await phone.press('Add');
    await phone.press('Photos', name);
    const sent = await find(`The upload of ${chosen.name}`, () => uploads[index]);
    const isEncoded = sent.content !== chosen.content;
    if (sent.type !== type || isEncoded !== (type === 'image/jpeg'))
      throw new Error(`${chosen.name} was sent as ${sent.type}: ${JSON.stringify(sent.content)}`);
  }

  await phone.press('Send', 'Reply finished');

  const { now } = Date;
  Date.now = () => now() + DAY_MS;
  await phone.press('Add');
  await phone.press('Photos');
  await find('The last upload', () => uploads[PICTURES.length]);
  const copies = readFiles();
  if (copies.length !== 1) throw new Error(`The phone has kept ${copies.length} copies`);
}
