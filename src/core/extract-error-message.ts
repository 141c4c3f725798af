const UNKNOWN = 'Unknown error';

const filledText = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

/** The `message` of the `error` member that a JSON response body may carry. */
function messageInBody(body: unknown): string | undefined {
  if (typeof body !== 'string') return undefined;
  try {
    return filledText(JSON.parse(body)?.error?.message);
  } catch {
    return undefined;
  }
}

/** A readable line for anything that was thrown. Never throws itself. */
export function extractErrorMessage(value: unknown): string {
  if (value instanceof Error) return value.message || value.name || UNKNOWN;
  if (typeof value === 'string') return value;
  if (typeof value !== 'object' || value === null) return UNKNOWN;
  try {
    const { message, error, responseBody } = value as Record<string, any>;
    const found = filledText(message) ?? filledText(error) ?? filledText(error?.message) ?? messageInBody(responseBody);
    return found ?? JSON.stringify(value).slice(0, 500);
  } catch {
    return UNKNOWN;
  }
}
