/*
 * Turns an error into what the host wants shown, using its own `mapError`, and tells by the code
 * of the result whether credit was the trouble.
 */
import type { ChatThreadOptions } from './chat-thread-options';
import type { ChatErrorInfo } from '../errors/chat-error-info';
import { CREDIT_ERROR_CODES } from '../errors/classify-chat-error';
import { parseStructuredError } from '../errors/structured-error';

export const isCreditError = ({ code }: ChatErrorInfo): boolean => code !== undefined && CREDIT_ERROR_CODES.has(code);

/** The host's words for an error, with the status of the answer that it came with. */
export function describeError(
  error: Error,
  { mapError }: Pick<ChatThreadOptions, 'mapError'>,
): ChatErrorInfo | undefined {
  const info = mapError(error);
  if (!info) return undefined;
  // The default applies only where the error has no `status`; a null or a string there skips the
  // message and leaves `info.httpStatus`.
  const { status = parseStructuredError(error.message)?.status } = error as { status?: unknown };
  const httpStatus = typeof status === 'number' ? status : info.httpStatus;
  return { ...info, ...(httpStatus !== undefined && { httpStatus }) };
}
