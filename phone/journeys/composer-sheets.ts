import type { Phone } from '../device/user';

/** Signs in, and opens everything that can be added to a message. */
export default async function composerSheets(phone: Phone) {
  await phone.signIn();
  await phone.press('New chat');

  const open = async (...way: string[]) => {
    await phone.press('Add');
    for (const name of way) await phone.press(name);
  };

  await open('Skills');
  await phone.type('Search skills', 'pdf');
  await phone.press('PDFReads and writes PDF files in the house style.Space');
  await phone.waitFor('PDF');

  await open('Connectors');
  await phone.type('Search apps', 'birch mail');
  await phone.back();

  await open('Scraper');
  await phone.type('Search platforms or data types…', 'linkedin posts');
  await phone.press('PostsLinkedin');
  await phone.waitFor('PDF');

  await open('More', 'My secrets');
  await phone.type('OPENAI_API_KEY', 'API_KEY');
  await phone.back();

  await open('More', 'Manage artifacts');
  await phone.waitFor('Notes on the trade fair');
  await phone.back();

  await phone.type('Message Nuvik', '');
  await phone.type('Message Nuvik', '@');
  await phone.waitFor('Companies');
}
