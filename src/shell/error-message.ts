import { isMarkup } from '@/api/refuse-web-page';

import { shorten } from './shorten';

/** A proxy in front of the server may answer with a web page, which says nothing to a person who reads its source. */
const readableText = (value: unknown) => (typeof value === 'string' && value && !isMarkup(value) ? value : undefined);

/** The HTTP status of a failed call; 0 when the server could not be reached. */
export const getErrorStatus = (error: any): number | undefined => error?.response?.status ?? error?.status;

/** The server has it no more, or not for this user. */
export const isGone = (error: unknown): boolean => [403, 404].includes(getErrorStatus(error) ?? 0);

/** The text to show for anything that went wrong. */
export function getErrorMessage(error: any, fallback = 'Something went wrong'): string {
  return shorten(
    readableText(error) ?? readableText(error?.response?.data?.message) ?? readableText(error?.message) ?? fallback,
  );
}
