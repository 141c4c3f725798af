/*
 * Lets a signed-in user change the password or delete the account through plain HTML forms. Each
 * GET shows a form, and the POST to the same address either draws that form again with a message
 * or, after a deletion, ends the session and goes to the login page. Each route looks up the
 * session first and sends a visitor without one to sign in.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import { changePasswordRoSchema } from '@/api/auth/change-password';
import { deleteUserSchemaRo } from '@/api/auth/delete-user';

import { deleteAccount, listSoleOwnerSpaces } from '../auth/deletion';
import { Refusal } from '../router';
import { endSession, findSession } from '../sessions';
import { page } from './page';
import { LOGIN_PAGE, toLogin } from './to-login';

const SECURITY = '/setting/account';
const DELETION = '/setting/account/delete';

const securityForm = (email: string, outcome = '') =>
  page(
    'Account security',
    html`<p>${email}</p>
      <form method="post">
        <label for="password">Current password</label>
        <input id="password" name="password" type="password" autocomplete="current-password" required />
        <label for="newPassword">New password</label>
        <input id="newPassword" name="newPassword" type="password" autocomplete="new-password" required />
        <p role="alert">${outcome}</p>
        <button>Change password</button>
      </form>`,
  );

/**
 * The checkboxes share the name spaceIds, so the browser sends one entry for each ticked space and
 * none if nothing is ticked.
 */
function deletionForm(userId: string, problem = '') {
  const spaces = listSoleOwnerSpaces(userId).map(
    ({ id, name, hasOtherMembers }) =>
      html`<p>
        <label>
          <input name="spaceIds" value="${id}" type="checkbox" style="display:inline;width:auto" />
          Delete “${name}”${hasOtherMembers ? ', which others work in, too' : ''}
        </label>
      </p>`,
  );
  return page(
    'Delete account',
    html`<form method="post">
      ${spaces}
      <label for="confirm">Enter DELETE to confirm</label>
      <input id="confirm" name="confirm" autocomplete="off" required />
      <p role="alert">${problem}</p>
      <button>Delete account</button>
    </form>`,
  );
}

/** What the user can do about their account on the server's pages alone. */
export const accountPages = new Hono()
  .get(SECURITY, (context) => {
    const session = findSession(context);
    return session ? context.html(securityForm(session.user.me.email)) : toLogin(context);
  })

  .post(SECURITY, async (context) => {
    const session = findSession(context);
    if (!session) return toLogin(context);
    const { user } = session;
    const { success, data, error } = changePasswordRoSchema.safeParse(await context.req.parseBody());
    const answerWith = (outcome: string) => context.html(securityForm(user.me.email, outcome));
    // Only the first problem is shown, as the form has a single line for messages.
    if (!success) return answerWith(error.issues[0].message);
    if (data.password !== user.password) return answerWith('The current password is incorrect');
    user.password = data.newPassword;
    return answerWith('The password is changed');
  })

  .get(DELETION, (context) => {
    const session = findSession(context);
    return session ? context.html(deletionForm(session.user.me.id)) : toLogin(context);
  })

  .post(DELETION, async (context) => {
    const session = findSession(context);
    if (!session) return toLogin(context);
    // With all set, a field that occurs repeatedly arrives as an array; otherwise only its last
    // value would be kept.
    const { confirm, spaceIds = [] } = await context.req.parseBody({ all: true });
    const answerWith = (problem: string) => context.html(deletionForm(session.user.me.id, problem));
    // One ticked box gives a string and several give an array, so both are brought to a flat
    // array: 'a' becomes ['a'], and ['a', 'b'] stays as it is.
    const { success, data, error } = deleteUserSchemaRo.safeParse({ confirm, spaceIds: [spaceIds].flat() });
    if (!success) return answerWith(error.issues[0].message);
    try {
      deleteAccount(session.user, data.spaceIds);
    } catch (refusal) {
      // A refusal is meant for the user and goes into the form; other errors are passed on.
      if (refusal instanceof Refusal) return answerWith(refusal.message);
      throw refusal;
    }
    // Reached only after the deletion went through, so a refused one leaves the user signed in.
    endSession(context);
    return context.redirect(LOGIN_PAGE);
  });
