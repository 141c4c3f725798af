export const RETURNING_USER_COOKIE_NAME = 'orvane_returning';
export const RETURNING_USER_COOKIE_MAX_AGE_SECONDS = 365 * 24 * 60 * 60;

/** Where a visitor who is not signed in is sent. */
export function getUnauthenticatedAuthPath(returning: boolean, redirect?: string): string {
  const path = returning ? '/auth/login' : '/auth/signup';
  return redirect ? `${path}?redirect=${encodeURIComponent(redirect)}` : path;
}
