import { screenName } from '../device/screen';
import type { Phone } from '../device/user';

const REQUEST = 'My business: We mend bikes';

/** Goes back from a chat that has no screen below it. The menu closes first, and then the home opens in place of the chat. */
export default async function wayHome(phone: Phone) {
  await phone.signIn();
  await phone.open('/onboarding/leads?manual=1');
  await phone.type('Company website or business description', 'We mend bikes');
  await phone.press('Find potential customers', 'Reply finished');
  await phone.press(`${REQUEST} Understand my…New project`, 'Rename');
  for (const screen of ['chat/[baseId]/[chatId]', 'index']) {
    await phone.back();
    await phone.settle(20);
    if (screenName() !== screen) throw new Error(`"Back" leads to ${screenName()} and not to ${screen}`);
  }
}
