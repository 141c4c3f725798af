/** The position of the quote that closes the one at `start`, or -1. A doubled quote stands for a quote in the text. */
function findClosingQuote(text: string, start: number): number {
  let quote = text.indexOf('"', start + 1);
  while (quote >= 0 && text[quote + 1] === '"') quote = text.indexOf('"', quote + 2);
  return quote;
}

/** Reads the part of a cell that stands in quotes, and gives the position behind it. */
function readQuoted(text: string, start: number, rowSeparator: string): { content: string; end: number } {
  if (text[start] !== '"') return { content: '', end: start };
  const close = findClosingQuote(text, start);
  const end = close < 0 ? text.length : close;
  const content = text.slice(start + 1, end).replaceAll('""', '"');
  if (close < 0) return { content: `"${content}`, end };
  // Spreadsheets put a cell in quotes only if it holds a line break or a tab, and `stringifyCell` also if it begins
  // with a quote. Any other quotes were typed by the user.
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

/** A quote at the start of a cell that readers would take for the beginning of a quoted text. */
const MISLEADING_QUOTE = /^"(?![^"]*"(?!"))/;

function stringifyCell(cell: string): string {
  // A single CR LF would make readers take CR LF for the end of every row. It may also arise from a CR at the end of
  // the last cell in a row.
  const text = cell.replace(/(?<!\r)\r+(\n|$)/g, '\n');
  return /[\t\n]/.test(text) || MISLEADING_QUOTE.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

export function stringifyClipboardText(rows: readonly (readonly string[])[]): string {
  const text = rows.map((row) => row.map(stringifyCell).join('\t')).join('\n');
  // If the last row is a single empty cell, readers would lose it with the line break at the end. So the row gets a
  // line break of its own, and two where the text has quotes, as some readers drop both.
  if (!text.endsWith('\n')) return text;
  return text.includes('"') ? `${text}\n\n` : `${text}\n`;
}
