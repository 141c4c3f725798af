import { looksStructured, type ChatError } from './structured-error';
import { tryParseJSON } from '../messages/json';

const BROKEN_STREAM = [/\bsse request failed:\s*50[234]\b/i, /\bagent session not found\b/i];

/** Words by which browsers, Android and Node report a lost connection. */
const NETWORK_WORDS =
  /network|fetch|load failed|connection|timeout|timed out|abort|econnreset|enotfound|socket|disconnected|end of stream|stream was reset|terminated/i;

/** A fault in the program has the same name as a failed fetch, and is told from it by how engines word it. */
const PROGRAM_FAULT = /undefined|\bis not (a|an|iterable)\b|cannot (read|set|convert|assign|add|destructure)/i;

/** Whether a fetch has failed. Each system has other words for that. */
const isFailedFetch = ({ name, message = '' }: ChatError) =>
  name?.toLowerCase() === 'typeerror' && !PROGRAM_FAULT.test(message);

/** Some text anywhere in the value tells that the stream of a reply broke off. */
function hasRecoverableSseFailure(value: unknown): boolean {
  if (typeof value === 'string') return BROKEN_STREAM.some((pattern) => pattern.test(value));
  return typeof value === 'object' && value !== null && Object.values(value).some(hasRecoverableSseFailure);
}

/** What the server reports with a code is never the network's fault, whatever its words. */
export function isNetworkError(error?: ChatError | null): boolean {
  if (!error || looksStructured(error)) return false;
  return isFailedFetch(error) || NETWORK_WORDS.test(error.message ?? '');
}

/** The reply may well go on at the server: it is worth attaching to it again. */
export function isRecoverableStreamTransportError(error?: ChatError | null): boolean {
  if (!error) return false;
  const { message } = error;
  return hasRecoverableSseFailure(message) || hasRecoverableSseFailure(tryParseJSON(message)) || isNetworkError(error);
}
