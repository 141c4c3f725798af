const TEXTS: unknown[] = ['text', 'reasoning'];

/** Whether it can be read as what it says it is. The rest of a part is for those who know its type. */
export function isMessagePart(part: unknown): boolean {
  const { type, text } = (part ?? {}) as Record<string, unknown>;
  return typeof type === 'string' && (!TEXTS.includes(type) || typeof text === 'string');
}
