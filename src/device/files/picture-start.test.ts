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
