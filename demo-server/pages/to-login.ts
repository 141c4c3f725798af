import type { Context } from 'hono';

export const LOGIN_PAGE = '/auth/login';

/** Asks whoever is not signed in to do so, and leads back to this page. */
export function toLogin(context: Context) {
  const { pathname, search } = new URL(context.req.url);
  return context.redirect(`${LOGIN_PAGE}?${new URLSearchParams({ redirect: pathname + search })}`);
}
