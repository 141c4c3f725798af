import type { AxiosResponse } from 'axios';

import { HttpError, HttpErrorCode } from '@/core/http-error';

const WEB_PAGE = 'A web page came in place of the answer';

export const webPageError = () => new HttpError({ message: WEB_PAGE, code: HttpErrorCode.NETWORK_ERROR }, 0);

export const isMarkup = (text: unknown) => typeof text === 'string' && /^\s*</.test(text);

/** Whether a call failed because something else than the server answers at its address. */
export const isFromWebPage = (error: unknown) =>
  error instanceof HttpError && (error.message === WEB_PAGE || isMarkup(error.message));

export const isHtml = (contentType: unknown) => /\bhtml\b/i.test(String(contentType));

/** Data is never markup. A text or a file may be, so it goes by what it is said to be. */
const isWebPage = ({ data, headers, config: { responseType = 'json' } }: AxiosResponse) =>
  responseType === 'json' ? isMarkup(data) : isHtml(headers['content-type']);

/** A Wi-Fi log-in, a proxy or another device at the server's address answers every call with its own page, as a success. */
export function refuseWebPage(response: AxiosResponse): AxiosResponse {
  if (isWebPage(response)) throw webPageError();
  return response;
}
