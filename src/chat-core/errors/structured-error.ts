import { tryParseJSON, type JsonRecord } from '../messages/json';

/** An error as anything may throw it. The server's errors arrive as JSON text in its message. */
export interface ChatError {
  name?: string;
  message?: string;
}

/** The server's own account of an error. */
export interface StructuredError extends JsonRecord {
  code: string;
}

export function parseStructuredError(text: string): StructuredError | null {
  const parsed = tryParseJSON(text);
  return parsed && 'code' in parsed ? (parsed as StructuredError) : null;
}

/** Also true of coded JSON that was cut off on its way. */
export function looksStructured({ message }: ChatError): boolean {
  const text = message?.toLowerCase() ?? '';
  return text.startsWith('{') && text.includes('"code"');
}
