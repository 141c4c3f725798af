import { outside } from '../device/outside';
import { find, type Phone } from '../device/user';

/** Leaves the page of a link by going home, and comes back to press another link. */
export default async function twoLinks(phone: Phone) {
  await phone.press('Privacy Policy');
  const first = await find('The first page', () => outside.opened[0]);
  phone.background();
  phone.foreground();
  await phone.press('Terms of Service');
  const second = await find('The second page', () => outside.opened[1]);
  if (second === first) throw new Error('The first page is shown again');
}
