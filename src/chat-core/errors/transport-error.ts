import { looksStructured, type ChatError } from './structured-error';
import { tryParseJSON } from '../messages/json';

const BROKEN_STREAM = [/\bsse request failed:\s*50[234]\b/i, /\bagent session not found\b/i];

/** How browsers, Android and Node word it. */
const NETWORK_WORDS =
  /network|fetch|load failed|connection|timeout|timed out|abort|econnreset|enotfound|socket|disconnected|end of stream|terminated/i;

/** Some text anywhere in the value tells that the stream of a reply broke off. */
function hasRecoverableSseFailure(value: unknown): boolean {
  if (typeof value === 'string') return BROKEN_STREAM.some((pattern) => pattern.test(value));
  return typeof value === 'object' && value !== null && Object.values(value).some(hasRecoverableSseFailure);
}

/** What the server reports with a code is never the network's fault, whatever its words. */
export function isNetworkError(error?: ChatError | null): boolean {
  if (!error || looksStructured(error)) return false;
  // A fetch that fails rejects with this kind of error, in whatever words.
  return error.name?.toLowerCase() === 'typeerror' || NETWORK_WORDS.test(error.message ?? '');
}

/** The reply may well go on at the server: it is worth attaching to it again. */
export function isRecoverableStreamTransportError(error?: ChatError | null): boolean {
  if (!error) return false;
  const { message } = error;
  return hasRecoverableSseFailure(message) || hasRecoverableSseFailure(tryParseJSON(message)) || isNetworkError(error);
}
