/*
 * Tells who is signed in, starts a session for an email and password, and ends it again.
 */
import { SigninRoute } from '@/api/auth/signin';
import { SignoutRoute } from '@/api/auth/signout';
import { userMeRoute } from '@/api/auth/user-me';
import { HttpErrorCode } from '@/core/http-error';

import { answer, answerPublicly, Refusal } from '../router';
import { endSession, startSession } from '../sessions';
import { findUser } from '../users';

export const passwordAnswers = [
  answer(userMeRoute, ({ session }) => session.user.me),

  answerPublicly(SigninRoute, ({ body, context }) => {
    const user = findUser(body.email, body.password);
    // The same message serves an unknown email and a wrong password, so the answer does not tell
    // which accounts exist.
    if (!user) throw new Refusal(HttpErrorCode.INVALID_CREDENTIALS, 'Email or password is incorrect');
    startSession(context, user);
    return user.me;
  }),

  answerPublicly(SignoutRoute, ({ context }) => endSession(context)),
];
