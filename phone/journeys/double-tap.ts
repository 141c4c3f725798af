import type { Phone } from '../device/user';

/**
 * Sends a message with a double tap. The second tap hits the "Stop" button, which has just appeared, and must not stop the
 * reply.
 */
export default async function doubleTap(phone: Phone) {
  await phone.signIn();
  await phone.press('New chat');
  await phone.type('Message Nuvik', '1 paragraph');
  await phone.press('Send', 'Reply finished');
  await phone.type('Message Nuvik', '9 paragraphs');
  await phone.doubleTap('Send', 'Stop');
  // Each paragraph begins with its number.
  await phone.waitFor('9.');
}
