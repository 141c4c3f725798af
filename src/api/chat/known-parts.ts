const TEXTS: unknown[] = ['text', 'reasoning'];

function isKnown(part: unknown): boolean {
  const { type, text } = (part ?? {}) as Record<string, unknown>;
  return typeof type === 'string' && (!TEXTS.includes(type) || typeof text === 'string');
}

/** The parts that can be read as what they say they are. The rest of a part is for those who know its type. */
export const knownParts = (parts: unknown): unknown[] => (Array.isArray(parts) ? parts.filter(isKnown) : []);
