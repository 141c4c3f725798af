import { findMarkers, type IMarker, MARKER_KINDS, type MarkerKind, readMarkerEntries } from './marker';
import { unescapeMarkerName } from './marker-escapes';

interface ITextToken {
  type: 'text';
  value: string;
}

interface ISlashCommandToken {
  type: 'slashCommand';
  /** The command with its slash. */
  value: string;
  name: string;
}

interface IMentionToken {
  type: (typeof MARKER_KINDS)[MarkerKind]['type'];
  /** The whole marker, as it stands in the text. */
  value: string;
  name: string;
  id?: string;
  /** All entries as they stand in the text. Paths are still encoded. */
  meta: Record<string, string | undefined>;
}

export type MarkerToken = ITextToken | ISlashCommandToken | IMentionToken;

/**
 * A Chinese, Japanese or Korean character. These languages have no blanks between words, so a "/" or an "@" may begin a
 * command or a mention directly behind such a character.
 */
export const CJK_PREFIX =
  /[\u3000-\u303f\u3040-\u309f\u30a0-\u30ff\u3400-\u4dbf\u4e00-\u9fff\uac00-\ud7af\uf900-\ufaff\uff00-\uffef]/;

const SLASH_COMMAND = new RegExp(String.raw`(?<=^|\s|${CJK_PREFIX.source})/([a-z0-9][a-z0-9-]*)(?=\s|$)`, 'g');

interface IFound {
  value: string;
  index: number;
}

/** Makes a token of each found piece, and has the text between the pieces read by `readRest`. */
function tokenize<Found extends IFound>(
  text: string,
  places: Iterable<Found>,
  toToken: (found: Found) => MarkerToken,
  readRest: (rest: string) => MarkerToken[],
): MarkerToken[] {
  const tokens: MarkerToken[] = [];
  let end = 0;
  for (const found of places) {
    tokens.push(...readRest(text.slice(end, found.index)), toToken(found));
    end = found.index + found.value.length;
  }
  return [...tokens, ...readRest(text.slice(end))];
}

function toMentionToken({ value, kind, name, entries }: IMarker): IMentionToken {
  const { type, idFrom } = MARKER_KINDS[kind];
  const meta = readMarkerEntries(entries);
  const id = idFrom.map((key) => meta[key]).find((held) => held !== undefined);
  return { type, value, name: unescapeMarkerName(name), id, meta };
}

function readRun(text: string): MarkerToken[] {
  const commands = Array.from(text.matchAll(SLASH_COMMAND), ({ 0: value, 1: name, index }) => ({ value, name, index }));
  return tokenize(text, commands, ({ value, name }) => ({ type: 'slashCommand', value, name }), readText);
}

const readText = (value: string): ITextToken[] => (value ? [{ type: 'text', value }] : []);

/** Splits a text into its markers, its slash commands and the plain text between them. */
export const parseInlineMarkers = (text: string): MarkerToken[] =>
  tokenize(text, findMarkers(text), toMentionToken, readRun);
