/*
 * Signs users in with email and password, and hands a signed-in user's code to the mobile app by a
 * redirect. The mobile page sends visitors without a session to the login page, which leads back
 * to it afterwards.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import { MOBILE_AUTH_PAGE } from '@/api/auth/mobile';

import { issueSignInCode } from '../auth/mobile';
import { Refusal } from '../router';
import { findSession, startSession } from '../sessions';
import { DEMO_LOGIN, findUser } from '../users';
import { brokenLink, page } from './page';
import { redirectTarget } from './redirect-target';
import { LOGIN_PAGE, toLogin } from './to-login';

/**
 * After a failed attempt the email is filled in again, but the password has to be typed anew.
 */
const loginForm = (email: string, problem = '') =>
  page(
    'Sign in to Orvane',
    html`<form method="post">
      <label for="email">Email</label>
      <input id="email" name="email" type="email" autocomplete="username" value="${email}" required />
      <label for="password">Password</label>
      <input id="password" name="password" type="password" autocomplete="current-password" required autofocus />
      <p role="alert">${problem}</p>
      <button>Sign in</button>
    </form>`,
  );

export const signInPages = new Hono()
  .get(LOGIN_PAGE, (context) => context.html(loginForm(DEMO_LOGIN.email)))

  .post(LOGIN_PAGE, async (context) => {
    const { email = '', password = '' } = await context.req.parseBody<{ email?: string; password?: string }>();
    const user = findUser(email, password);
    if (!user) return context.html(loginForm(email, 'Email or password is incorrect'), 400);
    startSession(context, user);
    // The form posts to its own address, so the redirect parameter that toLogin has set is still
    // in the query.
    return context.redirect(redirectTarget(context, 'redirect'));
  })

  .get(MOBILE_AUTH_PAGE, (context) => {
    const session = findSession(context);
    // toLogin keeps the path and the query, so the challenge, the state and the redirect address
    // survive the sign-in.
    if (!session) return toLogin(context);
    const { code_challenge: codeChallenge = '', state = '', redirect_uri: redirectUri = '' } = context.req.query();
    try {
      const { origin } = new URL(context.req.url);
      return context.redirect(issueSignInCode({ codeChallenge, state, redirectUri }, session.user, origin));
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return context.html(brokenLink(error.message), 400);
    }
  });
