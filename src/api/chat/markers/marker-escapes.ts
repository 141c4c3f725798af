/** What would end the name of a marker too early, or open its entries. */
export const escapeMarkerName = (name: string) => name.replace(/[\\\]()]/g, '\\$&');
export const unescapeMarkerName = (name: string) => name.replace(/\\([\\\]()])/g, '$1');

const escapes: Record<string, string> = { '%': '%25', ';': '%3B', '(': '%28', ')': '%29' };
const characters = Object.fromEntries(Object.entries(escapes).map(([character, escape]) => [escape, character]));

/** For values of a marker's entries that may hold what separates them. */
export const encodeMarkerPath = (path: string) => path.replace(/[%;()]/g, (character) => escapes[character]);
export const decodeMarkerPath = (path: string) => path.replace(/%(?:25|3B|28|29)/g, (escape) => characters[escape]);

/** A URL has escapes of its own, which stay as they are. */
export const encodeMarkerUrl = (url: string) => url.replace(/[;()]/g, (character) => escapes[character]);
