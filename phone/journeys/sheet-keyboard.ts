import { hideKeyboard, keyboard } from '../device/keyboard';
import type { Phone } from '../device/user';

/** Types on after each sheet: one that begins in a text field opens with the keyboard, and the composer has it again after that. */
export default async function sheetKeyboard(phone: Phone) {
  const expectKeyboard = (when: string) => {
    if (!keyboard.goal) throw new Error(`There is no keyboard ${when}`);
  };
  await phone.signIn();
  await phone.press('New chat');

  await phone.press('Add');
  await phone.press('Skills');
  await phone.press('PDFReads and writes PDF files in the house style.Space');
  expectKeyboard('after a skill was added');

  hideKeyboard();
  await phone.press('Add');
  await phone.press('Skills');
  await phone.press('PDFReads and writes PDF files in the house style.Space');
  expectKeyboard('after the user had put it away');

  await phone.type('Message Nuvik', '@');
  await phone.waitFor('Companies');
  expectKeyboard('in the list after "@"');
  await phone.back();
  expectKeyboard('after that list was closed');
}
