import { MARKER_KINDS, readMarkerEntries, replaceMarkers, writeMarker } from '@/api/chat/markers/marker';
import { unescapeMarkerName } from '@/api/chat/markers/marker-escapes';
import { plainName } from '@/content/files/plain-name';

/** Nobody would read a longer name. */
const MAX_LETTERS = 80;
/** This part of a name is its end, which says what kind of file it is. */
const END = 0.3;

/** So many letters fit into the one line of a chip in a sent message. */
export const LINE_LETTERS = 26;

/** What a chip shows of a name that somebody else may have given. */
export function chipName(name: string, most = MAX_LETTERS): string {
  const letters = [...plainName(name)];
  const end = Math.round(most * END);
  if (letters.length > most) letters.splice(most - end - 1, letters.length - most + 1, '…');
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
