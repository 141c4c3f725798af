/*
 * Signs users in on mobile through one-time codes, in two directions. A user with a session gets a
 * code that the app exchanges for a session of its own, and a session can also get a code that
 * opens another one in a web view. In the first case the codeChallenge is kept with the code, and
 * the exchange must bring the verifier that hashes to it. The two kinds of codes sit in separate
 * stores, so that neither can be redeemed as the other.
 */
import { createHash } from 'node:crypto';

import {
  CreateMobileAuthCodeRoute,
  createMobileAuthCodeRoSchema,
  CreateMobileWebSessionCodeRoute,
  ExchangeMobileAuthCodeRoute,
  type ICreateMobileAuthCodeRo,
  MobileWebSessionRoute,
} from '@/api/auth/mobile';
import { HttpErrorCode } from '@/core/http-error';

import { createOneTimeCodes } from '../one-time-codes';
import { redirectTarget } from '../pages/redirect-target';
import { answer, answerPublicly, Refusal } from '../router';
import { startSession } from '../sessions';
import type { User } from '../users';

const signInCodes = createOneTimeCodes<{ user: User; codeChallenge: string }>();
const webSessionCodes = createOneTimeCodes<User>();

/** A code sent anywhere else would sign in whoever crafted the link. */
const isCallbackOfApp = (redirectUri: string, origin: string) =>
  ['orvane://auth/callback', `${origin}/auth/callback`].includes(redirectUri);

/** The address that carries a new sign-in code back to the app. */
export function issueSignInCode(request: ICreateMobileAuthCodeRo, user: User, origin: string): string {
  const { state, redirectUri } = request;
  const { success, data } = createMobileAuthCodeRoSchema.safeParse(request);
  if (!success || !isCallbackOfApp(redirectUri, origin)) {
    throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'This is not a sign-in of the Orvane app');
  }
  const code = signInCodes.issue({ user, codeChallenge: data.codeChallenge });
  return `${redirectUri}?${new URLSearchParams({ code, state })}`;
}

/**
 * The S256 method of PKCE: the SHA-256 digest in base64url without padding, which is 43 characters
 * long.
 */
const s256 = (verifier: string) => createHash('sha256').update(verifier).digest('base64url');

const invalidCode = () => new Refusal(HttpErrorCode.INVALID_CREDENTIALS, 'The sign-in code is not valid any more');

export const mobileAnswers = [
  answer(CreateMobileAuthCodeRoute, ({ body, session, context }) => ({
    redirectUrl: issueSignInCode(body, session.user, new URL(context.req.url).origin),
  })),

  answerPublicly(ExchangeMobileAuthCodeRoute, ({ body, context }) => {
    const issued = signInCodes.redeem(body.code);
    // For an unknown code issued is undefined, which equals no hash, so this one test covers a
    // missing code as well as a wrong verifier.
    if (issued?.codeChallenge !== s256(body.codeVerifier)) throw invalidCode();
    startSession(context, issued.user, 'mobile');
    return issued.user.me;
  }),

  answer(CreateMobileWebSessionCodeRoute, ({ session }) => ({ code: webSessionCodes.issue(session.user) })),

  answerPublicly(MobileWebSessionRoute, ({ query, context }) => {
    const user = webSessionCodes.redeem(query.code);
    if (!user) throw invalidCode();
    startSession(context, user, 'mobile_webview');
    return context.redirect(redirectTarget(context, 'redirect', '/space'));
  }),
];
