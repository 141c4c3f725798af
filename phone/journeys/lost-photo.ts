import { leaveFile, readFiles } from '../device/files';
import { uploads } from '../device/network';
import { find, type Phone } from '../device/user';

const DAY_MS = 24 * 60 * 60 * 1000;

/** Later parts of the journey are on later days. */
function wait(days: number) {
  const { now } = Date;
  Date.now = () => now() + days * DAY_MS;
}

/** Takes a photo for a new chat. The system ends the app while the camera is in front. */
async function takePhoto(phone: Phone) {
  await phone.signIn();
  await phone.press('New chat');
  await phone.press('Add');
  const { ExponentImagePicker } = (globalThis as any).expo.modules;
  const opened = new Promise<void>((open) => {
    ExponentImagePicker.launchCameraAsync = () => new Promise(() => open());
  });
  await phone.press('Take photo');
  await opened;
  leaveFile('ImagePicker', '.jpeg', '\xff\xd8\xffsite');
}

/** The user comes back days later, and finds the photo where it was taken. */
async function sendPhoto(phone: Phone) {
  wait(2);
  // The app cleans up a few seconds after the start.
  await phone.settle(300);
  await phone.press('New chat');
  await find('The upload', () => uploads.find(({ content }) => content.endsWith('site')));
  await phone.press('Send', 'Reply finished');
  if (!readFiles().length) throw new Error('The photo was deleted too early');
}

/** Nobody needs the photo any more. */
async function cleanUp() {
  wait(4);
  await find('The room of the photo', () => !readFiles().length);
}

export default [takePhoto, sendPhoto, cleanUp];
