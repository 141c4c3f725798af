/** Puts a backslash before the characters that have a meaning in a marker. */
export const escapeMarkerName = (name: string) => name.replace(/[\\\]()]/g, '\\$&');
export const unescapeMarkerName = (name: string) => name.replace(/\\([\\\]()])/g, '$1');

const escapes: Record<string, string> = { '%': '%25', ';': '%3B', '(': '%28', ')': '%29' };
const characters = Object.fromEntries(Object.entries(escapes).map(([character, escape]) => [escape, character]));

/** Encodes a value in a marker that may hold the characters between which values stand. */
export const encodeMarkerPath = (path: string) => path.replace(/[%;()]/g, (character) => escapes[character]);
export const decodeMarkerPath = (path: string) => path.replace(/%(?:25|3B|28|29)/g, (escape) => characters[escape]);

/** The same for a URL. Its "%" stays, because a URL already has escapes of its own. */
export const encodeMarkerUrl = (url: string) => url.replace(/[;()]/g, (character) => escapes[character]);
