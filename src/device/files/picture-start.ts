import { peek } from './peek';

/**
 * - `bitmap`: drawn at the cost of its size
 * - `huge`: a bitmap that would fill the memory, though its file may be small
 * - `other`: most likely a drawing, which takes as long as whoever made it likes
 */
export type PictureKind = 'bitmap' | 'huge' | 'other';

/** By then, an icon has more than blanks. */
export const START_LENGTH = 24;

/**
 * All that are no text, by what they begin with: a text may be a drawing, whatever its name or its server says. A phone finds a
 * drawing behind blanks and control characters as well, and reads a "<" after three zeros as a text in letters of four bytes.
 */
const BITMAPS = [
  { type: 'image/png', endings: ['.png'], start: /^\x89PNG/ },
  { type: 'image/jpeg', endings: ['.jpg', '.jpeg'], start: /^\xff\xd8\xff/ },
  { type: 'image/gif', endings: ['.gif'], start: /^GIF8/ },
  { type: 'image/webp', endings: ['.webp'], start: /^RIFF[^]{4}WEBP/ },
  { type: 'image/bmp', endings: ['.bmp'], start: /^BM/ },
  { type: 'image/avif', endings: ['.avif'], start: /^\0\0\0[^<]ftypavi/ },
  { type: 'image/heic', endings: ['.heic', '.heif'], start: /^\0\0\0[^<]ftyp/ },
  { type: 'image/x-icon', endings: ['.ico'], start: /^\0\0\x01\0(?![\0- ]*(?:<(?!<)|$))/ },
] as const;

export type BitmapType = (typeof BITMAPS)[number]['type'];

export const bitmapTypeOf = (start: Uint8Array): BitmapType | undefined =>
  BITMAPS.find((bitmap) => bitmap.start.test(String.fromCharCode(...start)))?.type;

export const isBitmap = (start: Uint8Array) => bitmapTypeOf(start) !== undefined;

/** The name of a picture of this type. The ending of another type gives way. */
export function nameFor(type: BitmapType, name: string): string {
  const ending = /\.\w+$/.exec(name)?.[0].toLowerCase();
  const claimed = BITMAPS.find(({ endings }) => endings.some((known) => known === ending))?.type;
  if (!ending || !claimed || claimed === type) return name;
  return name.slice(0, -ending.length) + BITMAPS.find((bitmap) => bitmap.type === type)!.endings[0];
}

/** The first bytes of a file. A server need not know of parts, and may send all of it. */
export const fetchStart = (url: string): Promise<Uint8Array> =>
  peek(
    url,
    async ({ ok, status, body }) => {
      if (!ok) throw new Error(`HTTP ${status}`);
      const { value } = (await body?.getReader().read()) ?? {};
      return value?.subarray(0, START_LENGTH) ?? new Uint8Array();
    },
    { Range: `bytes=0-${START_LENGTH - 1}` },
  );
