import { withExifOf } from './exif';

const bytes = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));
const START = '\xff\xd8';
const JFIF = '\xff\xe0\0\x06JFIF';

/** Two entries, the way a photo lies and a number of its own, and where its small copy is described. */
const exif = (orientation: string, copy: string) =>
  `\xff\xe1\0\x2eExif\0\0MM\0*\0\0\0\x08\0\x02\x01\x12\0\x03\0\0\0\x01\0${orientation}\0\0\x01\x00\0\x03\0\0\0\x01\0\x09\0\0${copy}`;

test('a photo that was encoded anew, upright, keeps what the former one tells of it', () => {
  const former = bytes(`${START}${JFIF}${exif('\x06', '\0\0\0\x2a')}\xff\xda`);
  expect(withExifOf(former, bytes(`${START}new`))).toEqual(bytes(`${START}${exif('\x01', '\0\0\0\0')}new`));
});

test.each([
  ['tells nothing', `${START}${JFIF}\xff\xda`],
  ['is no JPEG', '\0\0\0\x18ftypheic'],
  ['is cut off', `${START}${exif('\x06', '')}`],
])('nothing is added when the former one %s', (_, former) => {
  expect(withExifOf(bytes(former), bytes(`${START}new`))).toEqual(bytes(`${START}new`));
});
