import type { Context } from 'hono';

/** Where a sign-in leads to: the address that its query names, on this server and on no other. */
export function redirectTarget(context: Context, parameter: string, fallback = '/'): string {
  const { origin } = new URL(context.req.url);
  const target = new URL(context.req.query(parameter) || fallback, origin);
  return target.origin === origin ? target.href : fallback;
}
