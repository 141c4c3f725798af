export type JsonRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is JsonRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A record or list, given as it is or as its JSON text. Anything else is null. */
export function tryParseJSON(value: unknown): JsonRecord | null {
  if (typeof value === 'object') return value as JsonRecord | null;
  if (typeof value !== 'string') return null;
  try {
    const parsed = JSON.parse(value);
    return typeof parsed === 'object' ? parsed : null;
  } catch {
    return null;
  }
}

/** The text under `key`, or under `second` when `key` holds nothing. */
export function getStringField(record: JsonRecord | null | undefined, key: string, second: string): string | undefined {
  const value = record?.[key] ?? record?.[second];
  return typeof value === 'string' ? value : undefined;
}

export const filledText = (value: unknown): string | undefined =>
  typeof value === 'string' && value ? value : undefined;
