import { hideKeyboard, keyboard } from '../device/keyboard';
import { find, type Phone } from '../device/user';

const skill = 'PDFReads and writes PDF files in the house style.Space';

/** Types on after each sheet, and in one that begins in a text field. */
export default async function sheetKeyboard(phone: Phone) {
  const findKeyboard = (when: string) => find(`The keyboard ${when}`, () => keyboard.goal > 0);
  const addSkill = async () => {
    await phone.press('Add');
    await phone.press('Skills');
    await phone.press(skill);
  };
  await phone.signIn();
  await phone.press('New chat');

  await addSkill();
  await findKeyboard('after a skill was added');
  hideKeyboard();
  await addSkill();
  await findKeyboard('after a field that had kept the focus without it');

  await phone.type('Message Nuvik', '@');
  await phone.waitFor('Companies');
  await findKeyboard('in the list behind "@"');
  await phone.back();
  await findKeyboard('after that list was closed');
}
