/*
 * Shows the consent pages for connecting outside services and a page for picking spreadsheets,
 * then reports the outcome to the client in a query. The native route goes straight to the client
 * through leadBack, while the other connect route goes to a callback on this server, whose return
 * route decodes the client's address and uses leadBack, too. A picked spreadsheet is also handed
 * to the waiting tool call of the chat's reply.
 */
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';

import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { providerDisplayName } from '@/api/credential/provider-name';

import { getChat } from '../chat/chats';
import { findSession, type Session } from '../sessions';
import { brokenLink, page } from './page';
import { redirectTarget } from './redirect-target';
import { connectAccount } from '../user-integration/accounts';

const AUTHORIZE = '/api/user-integrations/authorize/:provider';
const CONNECT = '/demo/connect/:toolkit';
const PICK = '/integrations/google-sheet/pick';
const SPREADSHEETS = ['Sales 2025', 'Sales 2026', 'Umsätze je Region'];

type Answer = Record<string, string>;

/** Leads back into the client, and to no other place that a link may name. */
function leadBack(context: Context, redirectUri: string, answer: Answer) {
  const { origin } = new URL(context.req.url);
  const [address] = redirectUri.split('?');
  if (!['orvane://integrations/callback', `${origin}/integrations/callback`].includes(address)) {
    return context.html(brokenLink('It does not lead back to the Orvane app.'), 400);
  }
  // The answer is appended with an ampersand, so the address has to bring a query already:
  // callback?x=1 becomes callback?x=1&status=picked and so on.
  return context.redirect(`${redirectUri}&${new URLSearchParams(answer)}`);
}

/**
 * The form names no action, so it posts to its own address with the query intact, from which the
 * POST routes read values such as redirectUri and integrationId.
 */
const askConsent = (context: Context, service: string) =>
  context.html(
    page(
      `Let Orvane use your ${providerDisplayName(service)} account?`,
      html`<form method="post">
        <button name="consent" value="yes">Allow</button>
        <p></p>
        <button name="consent" value="no">Decline</button>
      </form>`,
    ),
  );

/** What the outside service answers, once the user has decided. */
async function readConsent(
  context: Context,
  { user }: Session,
  service: string,
  source: IntegrationSource,
): Promise<Answer> {
  const { consent } = await context.req.parseBody();
  // Whatever is not a clear yes counts as declined, a missing field included, and no account gets
  // connected.
  if (consent !== 'yes') return { status: 'cancelled', provider: service };
  const { id: userId, email } = user.me;
  const { id } = connectAccount({ id: context.req.query('integrationId'), userId, service, source, name: email });
  return { status: 'connected', provider: service, integrationId: id };
}

const signInFirst = (context: Context) => context.text('Sign in first', 401);

/** The pages on which the user connects outside services, and picks spreadsheets there. */
export const connectPages = new Hono()
  .get(AUTHORIZE, (context) => askConsent(context, context.req.param('provider')))

  .post(AUTHORIZE, async (context) => {
    const session = findSession(context);
    if (!session) return signInFirst(context);
    const answer = await readConsent(context, session, context.req.param('provider'), IntegrationSource.Native);
    return leadBack(context, context.req.query('redirectUri') ?? '', answer);
  })

  // Stands in for the page of the integration service, which leads to the callback of this server.
  .get(CONNECT, (context) => askConsent(context, context.req.param('toolkit')))

  .post(CONNECT, async (context) => {
    const session = findSession(context);
    if (!session) return signInFirst(context);
    const answer = await readConsent(context, session, context.req.param('toolkit'), IntegrationSource.Composio);
    const callback = new URL(redirectTarget(context, 'callback'));
    // Replaces the whole query, so parameters that the callback address brought along are dropped.
    callback.search = new URLSearchParams(answer).toString();
    return context.redirect(callback.href);
  })

  .get('/api/user-integrations/composio/callback/:toolkit/return/:target', (context) => {
    // The client's address is encoded as base64url because it has slashes and a query of its own,
    // yet must fit into one segment of the path.
    const target = Buffer.from(context.req.param('target'), 'base64url').toString();
    return leadBack(context, target, context.req.query());
  })

  .get(PICK, (context) => {
    const choices = SPREADSHEETS.map((name) => html`<button name="name" value="${name}">${name}</button>`);
    return context.html(page('Choose a spreadsheet', html`<form method="post">${choices}</form>`));
  })

  .post(PICK, async (context) => {
    const session = findSession(context);
    const { chatId = '', toolCallId = '', gateId, redirectUri = '' } = context.req.query();
    const chat = getChat(chatId);
    // An unknown chat has no creator to equal the user's id, so it is turned away like somebody
    // else's.
    if (!session || chat?.createdBy !== session.user.me.id) return signInFirst(context);
    const { name } = await context.req.parseBody();
    // Falsy if the chat has no reply or the reply doesn't take the answer; the client then hears
    // that the request has expired.
    const isOpen = chat.reply?.answer({ toolCallId, gateId, output: { status: 'picked', spreadsheets: [{ name }] } });
    const answer: Answer = isOpen ? { status: 'picked' } : { status: 'failed', error: 'expired' };
    return leadBack(context, redirectUri, { ...answer, provider: 'googleSheet' });
  });
