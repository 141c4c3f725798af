import { peek } from './peek';

/**
 * - `bitmap`: drawn at the cost of its size
 * - `huge`: a bitmap that would fill the memory, though its file may be small
 * - `other`: most likely a drawing, which takes as long as whoever made it likes
 */
export type PictureKind = 'bitmap' | 'huge' | 'other';

export const START_LENGTH = 16;

/** What pictures begin with that are no text: a text may be a drawing, whatever its name or its server says. */
const BITMAP = /^(?:\x89PNG|\xff\xd8\xff|GIF8|RIFF[^]{4}WEBP|BM|\0\0\0[^]ftyp|\0\0\x01\0)/;

export const isBitmap = (start: Uint8Array) => BITMAP.test(String.fromCharCode(...start));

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
