import { isCancel } from 'axios';

import { HttpError, HttpErrorCode, type IHttpErrorBody } from '@/core/http-error';

import { isWithoutServer, NO_SERVER } from './no-server';

interface IFailure {
  name?: string;
  code?: string;
  message?: string;
  response?: { status?: number; data?: string | IHttpErrorBody };
}

const NO_RESPONSE = 'no response from server';

/** The code of axios itself, and those of the system, such as "ECONNREFUSED" and "EHOSTUNREACH". */
const NETWORK_CODE = /^(ERR_NETWORK|ECONN|EHOST|ENET|EAI_|ETIMEDOUT)/i;

// Every platform has its own words for a request that found no way to the server.
const NETWORK_WORDS =
  /network|fetch|load failed|connection|timeout|abort|econnreset|enotfound|socket|disconnected|^no response from server$/i;

/** A success that failed: the connection broke off within the answer. */
const isCutOff = ({ response }: IFailure) => Math.floor((response?.status ?? 0) / 100) === 2;

const isNetworkFailure = ({ name = '', code = '', message = '', response }: IFailure) =>
  !response && (name.toLowerCase() === 'typeerror' || NETWORK_CODE.test(code) || NETWORK_WORDS.test(message));

/** What a failed call rejects with: an `HttpError`, or the cancellation as it came. */
export function toHttpError(error: unknown): unknown {
  if (isCancel(error)) return error;
  const failure: IFailure = typeof error === 'object' && error ? error : {};
  if (isWithoutServer(error)) return new HttpError({ message: NO_SERVER, code: HttpErrorCode.NETWORK_ERROR }, 0);
  const { message, response } = failure;
  if (isCutOff(failure) || isNetworkFailure(failure)) {
    return new HttpError({ message: message || 'Network connection issue', code: HttpErrorCode.NETWORK_ERROR }, 0);
  }
  return new HttpError(response?.data || message || NO_RESPONSE, response?.status ?? 500);
}
