import { escapeMarkerName } from './marker-escapes';

const rangeStart = ['rowStart', 'columnStart', 'start'];

/** By the word after the "@": the type of the token, and the entries that may hold its id, the first choice first. */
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

/**
 * Finds `@kind[name](key:value;key:value)` and captures the kind, the name and the entries. Without its limit, a text full of names
 * that don't end would be read to its end for each of them.
 */
const markerPattern = (...kinds: string[]) =>
  new RegExp(String.raw`@(${kinds.join('|')})\[((?:\\.|[^\\\]]){0,1000})\]\(([^)]+)\)`, 'g');

export const ANY_MARKER = markerPattern(...Object.keys(MARKER_KINDS));
export const ATTACHMENT_MARKER = markerPattern('att');
const SELECTION_MARKER = markerPattern('rows', 'cols', 'cells');

export const hasInlineMarkers = (text: string) => text.search(ANY_MARKER) >= 0;
export const hasSelectionMarkers = (text: string) => text.search(SELECTION_MARKER) >= 0;
export const hasAttachmentMarkers = (text: string) => text.search(ATTACHMENT_MARKER) >= 0;

/** Entries that there is nothing to write for are left out. */
export const writeMarker = (kind: MarkerKind, name: string, entries: (string | number | false | undefined)[]) =>
  `@${kind}[${escapeMarkerName(name)}](${entries.filter(Boolean).join(';')})`;

export function readMarkerEntries(text: string): Record<string, string | undefined> {
  const entries = text.split(';').map((entry) => /^([^:]+):(.*)$/s.exec(entry));
  return Object.fromEntries(entries.flatMap((entry) => (entry ? [[entry[1], entry[2]]] : [])));
}
