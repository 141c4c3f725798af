import type { AxiosResponse } from 'axios';

import { HttpError, HttpErrorCode } from '@/core/http-error';

const WEB_PAGE = 'A web page came in place of the answer';

export const webPageError = () => new HttpError({ message: WEB_PAGE, code: HttpErrorCode.NETWORK_ERROR }, 0);

export const isMarkup = (text: unknown) => typeof text === 'string' && /^\s*</.test(text);

/** Whether the call failed because a web page came in place of an answer. */
export const isFromWebPage = (error: unknown) =>
  error instanceof HttpError && (error.message === WEB_PAGE || isMarkup(error.message));

export const isHtml = (contentType: unknown) => /\bhtml\b/i.test(String(contentType));

/** An answer in JSON never begins with "<". A text or a file may, so here the content type decides. */
const isWebPage = ({ data, headers, config: { responseType = 'json' } }: AxiosResponse) =>
  responseType === 'json' ? isMarkup(data) : isHtml(headers['content-type']);

/**
 * A log-in page for a Wi-Fi, a proxy or another device may answer in place of the server, and with a status that means
 * success. Such an answer is refused here.
 */
export function refuseWebPage(response: AxiosResponse): AxiosResponse {
  if (isWebPage(response)) throw webPageError();
  return response;
}
