const TEXTS: unknown[] = ['text', 'reasoning'];

function isKnown(part: unknown): boolean {
  const { type, text } = (part ?? {}) as Record<string, unknown>;
  return typeof type === 'string' && (!TEXTS.includes(type) || typeof text === 'string');
}

/**
 * Keeps the parts that have a type, and a text where the type asks for one. What else a part needs is checked where
 * that type is read.
 */
export const knownParts = (parts: unknown): unknown[] => (Array.isArray(parts) ? parts.filter(isKnown) : []);
