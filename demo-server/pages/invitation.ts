/*
 * Shows an invitation and lets a signed-in user accept it. Both routes read the invitation from
 * the link's query first, and a Refusal thrown on the way becomes the page for broken links.
 */
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';

import { INVITE_PAGE, join, readInvitation } from '../invitation/links';
import { Refusal } from '../router';
import { findSession } from '../sessions';
import { bases } from '../workspace';
import { brokenLink, page } from './page';
import { toLogin } from './to-login';

function read(context: Context) {
  const { invitationId = '', invitationCode = '' } = context.req.query();
  return readInvitation({ invitationId, invitationCode });
}

/** Where an invitation link leads. Only a press joins: a link is opened by previews, too. */
export const invitationPages = new Hono()
  .onError((error, context) => {
    if (!(error instanceof Refusal)) throw error;
    return context.html(brokenLink(error.message), 404);
  })

  .get(INVITE_PAGE, (context) => {
    const { place, role } = read(context);
    // Comes after reading the link, so a broken one is reported without asking for a sign-in.
    if (!findSession(context)) return toLogin(context);
    const form = html`<p>You are invited as ${role}.</p>
      <form method="post"><button>Join</button></form>`;
    return context.html(page(`Join “${place.name}”`, form));
  })

  .post(INVITE_PAGE, (context) => {
    const { place, role } = read(context);
    const session = findSession(context);
    if (session) join(place, session.user.me.id, role);
    // Only bases have a page to open here; other places lead to the start page.
    return context.redirect(bases.some(({ id }) => id === place.id) ? `/base/${place.id}` : '/');
  });
