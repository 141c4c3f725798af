import { escapeMarkerName } from './marker-escapes';

const rangeStart = ['rowStart', 'columnStart', 'start'];

/**
 * For each word behind the "@": the type of the token, and the entries that can hold its id. The first entry that is
 * there counts.
 */
export const MARKER_KINDS = {
  tbl: { type: 'tableMention', idFrom: ['id'] },
  viw: { type: 'viewMention', idFrom: ['viewId'] },
  att: { type: 'attachment', idFrom: ['token'] },
  rows: { type: 'rows', idFrom: rangeStart },
  cols: { type: 'cols', idFrom: rangeStart },
  cells: { type: 'cells', idFrom: rangeStart },
  app: { type: 'appMention', idFrom: ['id'] },
  wfl: { type: 'workflowMention', idFrom: ['id'] },
  rtn: { type: 'routineMention', idFrom: ['id'] },
  dir: { type: 'folderMention', idFrom: ['id'] },
  env: { type: 'envMention', idFrom: ['key'] },
  el: { type: 'elementMention', idFrom: ['id'] },
} as const;

export type MarkerKind = keyof typeof MARKER_KINDS;

export interface IMarker {
  /** The whole marker, as it stands in the text. */
  value: string;
  index: number;
  kind: MarkerKind;
  /** The name as it stands in the text, with its backslashes. */
  name: string;
  entries: string;
}

const ALL_KINDS = Object.keys(MARKER_KINDS) as MarkerKind[];

/**
 * Finds every `@kind[name](key:value;key:value)`. A single regular expression would search the rest of the text again
 * for each marker that is never closed, and take minutes for a hostile text. So the end of a name and of a marker is
 * looked for only behind the last one that was found.
 */
export function* findMarkers(text: string, kinds: readonly MarkerKind[] = ALL_KINDS): Generator<IMarker> {
  const opening = new RegExp(String.raw`@(${kinds.join('|')})\[`, 'g');
  const nameEnd = /\\.|\\|\]/g;
  let nameEndsAt = -1;
  let closesAt = -1;
  for (let start = opening.exec(text); start; start = opening.exec(text)) {
    const nameStart = opening.lastIndex;
    if (nameEndsAt < nameStart) {
      nameEnd.lastIndex = nameStart;
      let end = nameEnd.exec(text);
      while (end && end[0].length > 1) end = nameEnd.exec(text);
      nameEndsAt = end?.index ?? Infinity;
    }
    if (text[nameEndsAt] !== ']' || text[nameEndsAt + 1] !== '(') continue;
    const entriesStart = nameEndsAt + 2;
    if (closesAt < entriesStart) closesAt = text.indexOf(')', entriesStart);
    if (closesAt < 0) return;
    if (closesAt === entriesStart) continue;
    opening.lastIndex = closesAt + 1;
    yield {
      value: text.slice(start.index, closesAt + 1),
      index: start.index,
      kind: start[1] as MarkerKind,
      name: text.slice(nameStart, nameEndsAt),
      entries: text.slice(entriesStart, closesAt),
    };
  }
}

/** Rewrites the markers in a text. All else stays the same. */
export function replaceMarkers(
  text: string,
  write: (marker: IMarker) => string,
  kinds?: readonly MarkerKind[],
): string {
  const pieces: string[] = [];
  let end = 0;
  for (const marker of findMarkers(text, kinds)) {
    pieces.push(text.slice(end, marker.index), write(marker));
    end = marker.index + marker.value.length;
  }
  return [...pieces, text.slice(end)].join('');
}

const hasMarkers = (text: string, kinds?: readonly MarkerKind[]) => !findMarkers(text, kinds).next().done;

export const hasInlineMarkers = (text: string) => hasMarkers(text);
export const hasSelectionMarkers = (text: string) => hasMarkers(text, ['rows', 'cols', 'cells']);
export const hasAttachmentMarkers = (text: string) => hasMarkers(text, ['att']);

/** Empty entries are left out. */
export const writeMarker = (kind: MarkerKind, name: string, entries: (string | number | false | undefined)[]) =>
  `@${kind}[${escapeMarkerName(name)}](${entries.filter(Boolean).join(';')})`;

export function readMarkerEntries(text: string): Record<string, string | undefined> {
  const entries = text.split(';').map((entry) => /^([^:]+):(.*)$/s.exec(entry));
  return Object.fromEntries(entries.flatMap((entry) => (entry ? [[entry[1], entry[2]]] : [])));
}
