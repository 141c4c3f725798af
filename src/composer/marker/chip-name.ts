import { MARKER_KINDS, readMarkerEntries, replaceMarkers, writeMarker } from '@/api/chat/markers/marker';
import { unescapeMarkerName } from '@/api/chat/markers/marker-escapes';
import { plainName } from '@/content/files/plain-name';

const MAX_LETTERS = 80;
/** So many of them are the end, which says what kind of file it is. */
const END_LETTERS = 24;

/** What a chip shows of a name that somebody else may have given. Nobody would read a longer one. */
export function chipName(name: string): string {
  const letters = [...plainName(name)];
  if (letters.length > MAX_LETTERS)
    letters.splice(MAX_LETTERS - END_LETTERS - 1, letters.length - MAX_LETTERS + 1, '…');
  return letters.join('');
}

/** Has a message say no more of its names than their chips show: the agent takes all of it for the user's own words. */
export const withChipNames = (message: string): string =>
  replaceMarkers(message, ({ value, kind, name, entries }) => {
    const given = unescapeMarkerName(name);
    const held = readMarkerEntries(entries);
    // Without an id these are the user's own words, such as "@att[" somewhere before a link.
    const isChip = MARKER_KINDS[kind].idFrom.some((key) => held[key]);
    return isChip && given.length > MAX_LETTERS ? writeMarker(kind, chipName(given), [entries]) : value;
  });
