import { isCancel } from 'axios';

import { HttpError, HttpErrorCode, type IHttpErrorBody } from '@/core/http-error';

interface IFailure {
  name?: string;
  code?: string;
  message?: string;
  response?: { status?: number; data?: string | IHttpErrorBody };
}

const NO_RESPONSE = 'no response from server';
const NETWORK_CODES = ['err_network', 'econnaborted'];

// Every platform has its own words for a request that found no way to the server.
const NETWORK_WORDS =
  /network|fetch|load failed|connection|timeout|abort|econnreset|enotfound|socket|disconnected|^no response from server$/i;

const isNetworkFailure = ({ name = '', code = '', message = '', response }: IFailure) =>
  !response &&
  (name.toLowerCase() === 'typeerror' || NETWORK_CODES.includes(code.toLowerCase()) || NETWORK_WORDS.test(message));

/** What a failed call rejects with: an `HttpError`, or the cancellation as it came. */
export function toHttpError(error: unknown): unknown {
  if (isCancel(error)) return error;
  const failure: IFailure = typeof error === 'object' && error ? error : {};
  const { message, response } = failure;
  if (isNetworkFailure(failure)) {
    return new HttpError({ message: message || 'Network connection issue', code: HttpErrorCode.NETWORK_ERROR }, 0);
  }
  return new HttpError(response?.data || message || NO_RESPONSE, response?.status ?? 500);
}
