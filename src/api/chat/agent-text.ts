/**
 * Writes a block of text for the agent: a heading, and a line for each thing. Names in the lines may come from anybody. If
 * one had a line break, the agent would take the rest of the name for the words of the user.
 */
export const writeBlock = (heading: string, lines: readonly string[]): string =>
  [heading, ...lines.map((line) => line.replace(/[\n\v\f\r\u0085\u2028\u2029]+/g, ' '))].join('\n');
