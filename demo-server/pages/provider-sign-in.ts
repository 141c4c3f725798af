/*
 * Lists the demo users as buttons and starts a session for the one that is pressed, then redirects
 * to the address in redirect_uri.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import { startSession } from '../sessions';
import { users } from '../users';
import { page } from './page';
import { redirectTarget } from './redirect-target';

export const SIGN_IN_PROVIDERS = ['google', 'github'] as const;

/**
 * The pattern is built from the list, so a further provider needs only an entry there, and other
 * names don't match this route.
 */
const PATH = `/api/auth/:provider{${SIGN_IN_PROVIDERS.join('|')}}`;

/** Stands in for the outside sign-in providers: whoever picks an account is signed in with it. */
export const providerPages = new Hono()
  .get(PATH, (context) => {
    const accounts = users.map(({ me }) => html`<button name="id" value="${me.id}">${me.name}</button>`);
    return context.html(page('Choose an account', html`<form method="post">${accounts}</form>`));
  })

  .post(PATH, async (context) => {
    const { id } = await context.req.parseBody();
    const user = users.find(({ me }) => me.id === id);
    // The id comes from the request, so it may name nobody.
    if (!user) return context.text('No such account', 400);
    startSession(
      context,
      user,
      SIGN_IN_PROVIDERS.find((provider) => provider === context.req.param('provider')),
    );
    return context.redirect(redirectTarget(context, 'redirect_uri'));
  });
