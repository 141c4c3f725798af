import { ChatErrorCode } from '@/api/ai/chat-error-code';

import { CHAT_ERROR_COPY, type ChatErrorCopy } from './chat-error-copy';
import { parseStructuredError, type ChatError, type StructuredError } from './structured-error';
import { isRecoverableStreamTransportError } from './transport-error';
import { filledText, isRecord, tryParseJSON } from '../messages/json';

export type ChatErrorClass =
  /** The stream broke, the reply may go on. */
  | { kind: 'transport' }
  | { kind: 'credit'; code: string; data?: unknown; httpStatus?: number }
  /** An error with a wording of its own; `params` are the values in its texts. */
  | {
      kind: 'coded';
      code: string;
      copy: ChatErrorCopy;
      params: { seconds: unknown; max: unknown };
      structured: StructuredError;
      httpStatus?: number;
    }
  | { kind: 'provider'; code: ChatErrorCode.SANDBOX_PROVIDER_ERROR; message?: string; httpStatus?: number }
  | { kind: 'server'; code?: string; description?: string; structured?: StructuredError; httpStatus?: number };

export const CREDIT_ERROR_CODES: ReadonlySet<string> = new Set([
  ChatErrorCode.CREDIT_LIMIT_EXCEEDED,
  'payment_required',
  'credit_insufficient',
]);

/** The agent did not begin, whatever the status of the answer that says so. */
export const isAgentRefusal = (code: unknown): boolean =>
  typeof code === 'string' && (CREDIT_ERROR_CODES.has(code) || Object.hasOwn(CHAT_ERROR_COPY, code));

export function classifyChatError(error: ChatError): ChatErrorClass {
  if (isRecoverableStreamTransportError(error)) return { kind: 'transport' };
  const message = error.message ?? '';
  const structured = parseStructuredError(message);
  return structured ? classifyStructured(structured) : (findWrappedCreditError(message) ?? classifyPlain(message));
}

function classifyStructured(structured: StructuredError): ChatErrorClass {
  const { code, status, data } = structured;
  const httpStatus = typeof status === 'number' ? status : undefined;
  if (CREDIT_ERROR_CODES.has(code)) return { kind: 'credit', code, data, httpStatus };
  const copy = Object.hasOwn(CHAT_ERROR_COPY, code) && CHAT_ERROR_COPY[code];
  if (copy) {
    const { seconds, max } = isRecord(data) ? data : {};
    return { kind: 'coded', code, copy, params: { seconds: seconds ?? '?', max: max ?? '?' }, structured, httpStatus };
  }
  const message = filledText(structured.message);
  if (code === ChatErrorCode.SANDBOX_PROVIDER_ERROR) return { kind: 'provider', code, message, httpStatus };
  return { kind: 'server', code, description: filledText(structured.technical) ?? message, structured, httpStatus };
}

/** A credit refusal may come wrapped in the words of whoever passed it on. */
function findWrappedCreditError(message: string): ChatErrorClass | undefined {
  const [json = ''] = /\{[^{}]*"code"[^{}]*\}/.exec(message) ?? [];
  const wrapped = parseStructuredError(json);
  if (!wrapped || !CREDIT_ERROR_CODES.has(wrapped.code)) return undefined;
  return { kind: 'credit', code: wrapped.code, data: wrapped.data };
}

/** Only JSON comes from the server: plain words are for developers and describe nothing to the user. */
function classifyPlain(message: string): ChatErrorClass {
  try {
    JSON.parse(message);
  } catch {
    return { kind: 'server' };
  }
  return { kind: 'server', description: filledText(tryParseJSON(message)?.message) ?? message };
}
