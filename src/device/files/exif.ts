/** "Exif", as the part of a JPEG begins that tells when, where and with what it was taken. */
const EXIF = 0x45786966;
const ORIENTATION = 0x0112;
const UPRIGHT = 1;

/** Behind the marker and the length of the part, and behind its name. */
const CONTENT = 10;

/** Only the first parts of a JPEG tell of it. Each is shorter than this. */
export const EXIF_WITHIN = 2 * 0xffff;

function findExif(photo: Uint8Array): Uint8Array | undefined {
  const view = new DataView(photo.buffer, photo.byteOffset, photo.length);
  let at = 2;
  while (at + CONTENT < photo.length && photo[at] === 0xff) {
    const end = at + 2 + view.getUint16(at + 2);
    if (view.getUint32(at + 4) === EXIF) return end <= photo.length ? photo.slice(at, end) : undefined;
    at = end;
  }
  return undefined;
}

/** Says that the photo stands upright, and has no small copy of itself, which may lie on its side. */
function straighten(exif: Uint8Array) {
  const view = new DataView(exif.buffer);
  const isLittle = exif[CONTENT] === 'I'.charCodeAt(0);
  const list = CONTENT + view.getUint32(CONTENT + 4, isLittle);
  const count = view.getUint16(list, isLittle);
  const entryAt = (index: number) => list + 2 + 12 * index;
  for (let index = 0; index < count; index++) {
    const entry = entryAt(index);
    if (view.getUint16(entry, isLittle) === ORIENTATION) view.setUint16(entry + 8, UPRIGHT, isLittle);
  }
  view.setUint32(entryAt(count), 0);
}

/** Gives a photo that was encoded anew, upright, what the start of the former one tells of it. */
export function withExifOf(start: Uint8Array, photo: Uint8Array): Uint8Array {
  const exif = findExif(start);
  if (!exif) return photo;
  straighten(exif);
  const whole = new Uint8Array(photo.length + exif.length);
  whole.set(photo.subarray(0, 2));
  whole.set(exif, 2);
  whole.set(photo.subarray(2), 2 + exif.length);
  return whole;
}
