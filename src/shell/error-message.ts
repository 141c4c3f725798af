import { isMarkup } from '@/api/refuse-web-page';
import { HttpErrorCode } from '@/core/http-error';

import { i18n } from './i18n/i18n';
import { shorten } from './shorten';

/** A proxy in front of the server may answer with a web page, which says nothing to a person who reads its source. */
const readableText = (value: unknown) => (typeof value === 'string' && value && !isMarkup(value) ? value : undefined);

/** What such a failure says itself is English, and meant for developers. */
const isNetworkFailure = (error: any) => error?.code === HttpErrorCode.NETWORK_ERROR;

/** The text to show for anything that went wrong. */
export function getErrorMessage(error: any, fallback: string = i18n.t('common.error')): string {
  if (isNetworkFailure(error)) return i18n.t('network.sendUnavailable');
  return shorten(
    readableText(error) ?? readableText(error?.response?.data?.message) ?? readableText(error?.message) ?? fallback,
  );
}

/** The same behind the name of the error. */
export const getNamedErrorMessage = (error: unknown): string =>
  error instanceof Error && !isNetworkFailure(error)
    ? `${error.name}: ${getErrorMessage(error)}`
    : getErrorMessage(error);
