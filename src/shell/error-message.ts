import { isMarkup } from '@/api/refuse-web-page';

import { shorten } from './shorten';

/** Leaves out web pages: a proxy in front of the server may answer with one, and nobody can read its source. */
const readableText = (value: unknown) => (typeof value === 'string' && value && !isMarkup(value) ? value : undefined);

/** The HTTP status of a failed call, or 0 if the server could not be reached. */
export const getErrorStatus = (error: any): number | undefined => error?.response?.status ?? error?.status;

/** Whether the thing no longer exists, or this user may no longer see it. */
export const isGone = (error: unknown): boolean => [403, 404].includes(getErrorStatus(error) ?? 0);

/** The text that the user reads about an error. */
export function getErrorMessage(error: any, fallback = 'Something went wrong'): string {
  return shorten(
    readableText(error) ?? readableText(error?.response?.data?.message) ?? readableText(error?.message) ?? fallback,
  );
}
