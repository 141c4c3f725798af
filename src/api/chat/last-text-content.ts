/** The last text in a message. In a reply, earlier texts are what the agent says between its steps. */
export function getLastTextContent(parts: readonly { type: string; text?: unknown }[]): string {
  const last = parts.findLast(({ type, text }) => type === 'text' && typeof text === 'string');
  return (last?.text as string | undefined) ?? '';
}
