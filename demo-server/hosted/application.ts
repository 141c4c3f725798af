import { type Context, Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { html } from 'hono/html';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { page as emptyPage } from '../pages/page';
import { findSession } from '../sessions';
import { wait } from '../wait';
import { findPage } from './pages';

const read = (file: string) => readFileSync(join(__dirname, file), 'utf8');

/** The platform's own application is a large one, and its load costs time on a phone's network. */
const SCRIPT_LENGTH = 1_000_000;

/** In a browser the client has paths of the same names, but none of its pages stands in a frame. */
const isForFrame = ({ req }: Context) =>
  req.query('embed') === 'mobile' || req.header('Sec-Fetch-Dest') === 'iframe' || req.path === '/space';

const document = (language: string) =>
  html`<!doctype html>
    <html lang="${language}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>Orvane</title>
        <link rel="stylesheet" href="/hosted/style.css" />
      </head>
      <body>
        <main></main>
        <script src="/hosted/browser.js"></script>
      </body>
    </html>`;

/** The web application of the platform, with a few pages: the client shows them inside its own screens. */
export const hostedApplication = new Hono()
  .get('/hosted/style.css', (context) => context.body(read('style.css'), 200, { 'Content-Type': 'text/css' }))
  .get('/hosted/browser.js', (context) =>
    context.body(read('browser.js').padEnd(SCRIPT_LENGTH), 200, { 'Content-Type': 'text/javascript' }),
  )

  .get('/hosted/page', async (context) => {
    const session = findSession(context);
    if (!session) return context.json({}, 401);
    const [pathname, search] = (context.req.query('path') ?? '').split('?');
    const page = findPage(pathname, session);
    if (!page) return context.json({}, 404);
    const { delayMs = 0, isDead, content, path, ...shown } = page;
    await wait(delayMs);
    if (isDead) return context.json({}, 500);
    return context.json({ ...shown, path: search ? `${path}?${search}` : path, content: String(content) });
  })

  .get('*', (context, next) => {
    if (!isForFrame(context)) return next();
    const session = findSession(context);
    const { pathname, search } = new URL(context.req.url);
    const page = session && findPage(pathname, session);
    if (session && !page) {
      const isGone = pathname.startsWith('/base/');
      return context.html(emptyPage('Not in the demo', html`<p>${pathname}</p>`), isGone ? 404 : 200);
    }
    // A table opens in its first view.
    if (page && page.path !== pathname) return context.redirect(page.path + search);
    return context.html(document(getCookie(context, 'NEXT_LOCALE') || 'en'), page?.isDead ? 500 : 200);
  });
