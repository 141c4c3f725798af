/** Where the quoting that opens at `start` closes; a doubled quote is content. -1 if it never closes. */
function findClosingQuote(text: string, start: number): number {
  let quote = text.indexOf('"', start + 1);
  while (quote >= 0 && text[quote + 1] === '"') quote = text.indexOf('"', quote + 2);
  return quote;
}

/** The quoted beginning of a cell, and where the cell goes on behind it. */
function readQuoted(text: string, start: number, rowSeparator: string): { content: string; end: number } {
  if (text[start] !== '"') return { content: '', end: start };
  const close = findClosingQuote(text, start);
  const end = close < 0 ? text.length : close;
  const content = text.slice(start + 1, end).replaceAll('""', '"');
  if (close < 0) return { content: `"${content}`, end };
  // Spreadsheets quote a cell only for its line breaks and tabs, and `stringifyCell` for a quote at its start, so that
  // any other quotes are the user's own.
  const isQuoting = content.includes('\t') || content.includes(rowSeparator) || content.startsWith('"');
  return { content: isQuoting ? content : `"${content}"`, end: end + 1 };
}

function parseQuotedRows(text: string, rowSeparator: string): string[][] {
  const separator = new RegExp(`\t|${rowSeparator}`, 'g');
  const rows: string[][] = [];
  let row: string[] = [];
  let position = 0;
  for (;;) {
    const { content, end } = readQuoted(text, position, rowSeparator);
    separator.lastIndex = end;
    const found = separator.exec(text);
    row.push(content + text.slice(end, found?.index));
    position = separator.lastIndex;
    if (found?.[0] === '\t') continue;
    rows.push(row);
    if (!found || position === text.length) return rows;
    row = [];
  }
}

/** Reads rows of cells as spreadsheets put them on the clipboard. */
export function parseClipboardText(text: string): string[][] {
  const rowSeparator = text.includes('\r\n') ? '\r\n' : '\n';
  const rows = text.endsWith(rowSeparator) ? text.slice(0, -rowSeparator.length) : text;
  if (rows.includes('"')) return parseQuotedRows(rows, rowSeparator);
  return rows.split(rowSeparator).map((row) => row.split('\t'));
}

/** A quote at the start that would swallow what follows, or lose some of its own. */
const MISLEADING_QUOTE = /^"(?![^"]*"(?!"))/;

function stringifyCell(cell: string): string {
  // One CR LF anywhere would make it the separator of all rows, also one that the end of a row completes.
  const text = cell.replace(/(?<!\r)\r+(\n|$)/g, '\n');
  return /[\t\n]/.test(text) || MISLEADING_QUOTE.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

export function stringifyClipboardText(rows: readonly (readonly string[])[]): string {
  const text = rows.map((row) => row.map(stringifyCell).join('\t')).join('\n');
  // A last row of one empty cell needs an end of its own: readers drop one line break, and beside quotes two.
  if (!text.endsWith('\n')) return text;
  return text.includes('"') ? `${text}\n\n` : `${text}\n`;
}
