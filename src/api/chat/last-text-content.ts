/** The text of a message's last text part; a reply's earlier ones are what it said on the way. */
export function getLastTextContent(parts: readonly { type: string; text?: unknown }[]): string {
  const last = parts.findLast(({ type, text }) => type === 'text' && typeof text === 'string');
  return (last?.text as string | undefined) ?? '';
}
