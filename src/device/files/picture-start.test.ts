import { isBitmap, nameFor } from './picture-start';

const bytes = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));

test.each([
  ['a PNG', '\x89PNG\r\n\x1a\n\0\0\0\rIHDR', true],
  ['a photo', '\xff\xd8\xff\xe0\0\x10JFIF', true],
  ['a GIF', 'GIF89a\x01\0\x01\0', true],
  ['a WebP', 'RIFF\x24\0\0\0WEBPVP8 ', true],
  ['a photo of a newer phone', '\0\0\0\x18ftypheic', true],
  ['a drawing', '<svg xmlns="http', false],
  ['a drawing after a mark and a blank', '\xef\xbb\xbf <svg xmlns', false],
  ['a packed drawing', '\x1f\x8b\x08\0\0\0\0\0', false],
  // In letters of two bytes, "ftyp" is the name of an instruction to nobody.
  ['a drawing that begins like a photo', '<\0?\0ftyp \0?\0>\0', false],
  // In letters of four bytes, it is the beginning of a tag.
  ['a drawing with the length of a photo', '\0\0\0<ftypavif\0\0\0/\0\0\0>', false],
  ['an icon', '\0\0\x01\0\x01\0\x10\x10\0\0\x01\0\x20\0\x68\x04\0\0\x16\0\0\0\x28\0', true],
  ['an icon of 60 by 60 points', '\0\0\x01\0\x01\0<<\0\0\x01\0\x20\0\x0a\x1a\0\0\x16\0\0\0\x89P', true],
  ['a large icon', '\0\0\x01\0\x01\0\0\0\0\0\x01\0\x20\0\x0a\x1a\0\0\x16\0\0\0\x89P', true],
  ['a drawing that begins like an icon', '\0\0\x01\0\x01\0\x10\x10 <svg xmlns="h', false],
  ['a drawing far behind such a beginning', '\0\0\x01\0'.padEnd(24), false],
  ['nothing', '', false],
])('%s', (_, start, expected) => expect(isBitmap(bytes(start))).toBe(expected));

test.each([
  ['beach.heic', 'image/jpeg', 'beach.jpg'],
  ['Beach.JPEG', 'image/jpeg', 'Beach.JPEG'],
  ['saved.jpg', 'image/webp', 'saved.webp'],
  ['Plan 2.0', 'image/png', 'Plan 2.0'],
] as const)('the name %s of a picture of the type %s becomes %s', (name, type, expected) =>
  expect(nameFor(type, name)).toBe(expected),
);
