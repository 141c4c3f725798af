import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { type IUserMeVo, userMeVoSchema } from './user-me';

/**
 * The web page on which a sign-in for the app begins. This path is put behind the origin of the server, without "/api".
 */
export const MOBILE_AUTH_PAGE = '/auth/mobile';
export const MOBILE_AUTH_PLATFORM_PARAM = 'platform';

export const MOBILE_AUTH_CODE = '/auth/mobile/code';
export const MOBILE_AUTH_EXCHANGE = '/auth/mobile/exchange';
export const MOBILE_AUTH_WEB_SESSION_CODE = '/auth/mobile/web-session-code';
export const MOBILE_AUTH_WEB_SESSION = '/auth/mobile/web-session';

/** The forms of the challenge and the verifier, as RFC 7636 has them for the method S256. */
export const MOBILE_AUTH_CODE_CHALLENGE_RE = /^[\w-]{43}$/;
export const MOBILE_AUTH_CODE_VERIFIER_RE = /^[\w\-.~]{43,128}$/;

const oneTimeCodeSchema = z.string().min(1).max(256);

export const createMobileAuthCodeRoSchema = z.object({
  codeChallenge: z
    .string()
    .regex(MOBILE_AUTH_CODE_CHALLENGE_RE)
    .meta({ example: 'E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM' }),
  state: z.string().min(1).max(256),
  redirectUri: z.string().min(1).max(2048),
});
export type ICreateMobileAuthCodeRo = z.infer<typeof createMobileAuthCodeRoSchema>;

export const createMobileAuthCodeVoSchema = z.object({
  redirectUrl: z.string().meta({ description: 'The app redirect URL that carries the code' }),
});
export type ICreateMobileAuthCodeVo = z.infer<typeof createMobileAuthCodeVoSchema>;

export const exchangeMobileAuthCodeRoSchema = z.object({
  code: oneTimeCodeSchema,
  codeVerifier: z
    .string()
    .regex(MOBILE_AUTH_CODE_VERIFIER_RE)
    .meta({ example: 'dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk' }),
});
export type IExchangeMobileAuthCodeRo = z.infer<typeof exchangeMobileAuthCodeRoSchema>;

export const createMobileWebSessionCodeVoSchema = z.object({ code: z.string() });
export type ICreateMobileWebSessionCodeVo = z.infer<typeof createMobileWebSessionCodeVoSchema>;

export const mobileWebSessionQuerySchema = z.object({
  code: oneTimeCodeSchema,
  redirect: z.string().max(2048).optional().meta({ description: 'The path to land on' }),
});

export const CreateMobileAuthCodeRoute = registerRoute({
  method: 'post',
  path: MOBILE_AUTH_CODE,
  description: 'Issue a one-time sign-in code for the mobile app',
  request: { body: jsonBody(createMobileAuthCodeRoSchema) },
  responses: { 201: jsonResponse('The app redirect URL carrying the code', createMobileAuthCodeVoSchema) },
  tags: ['auth'],
});

export const ExchangeMobileAuthCodeRoute = registerRoute({
  method: 'post',
  path: MOBILE_AUTH_EXCHANGE,
  description: 'Exchange a one-time sign-in code for a session',
  request: { body: jsonBody(exchangeMobileAuthCodeRoSchema) },
  responses: { 200: jsonResponse('The signed-in user', userMeVoSchema) },
  tags: ['auth'],
});

export const CreateMobileWebSessionCodeRoute = registerRoute({
  method: 'post',
  path: MOBILE_AUTH_WEB_SESSION_CODE,
  description: 'Issue a one-time code that signs an embedded web view in',
  responses: { 201: jsonResponse('The one-time code', createMobileWebSessionCodeVoSchema) },
  tags: ['auth'],
});

export const MobileWebSessionRoute = registerRoute({
  method: 'get',
  path: MOBILE_AUTH_WEB_SESSION,
  description: 'Sign the browser in with a one-time code and redirect',
  request: { query: mobileWebSessionQuerySchema },
  responses: { 302: { description: 'Redirect to the requested path' } },
  tags: ['auth'],
});

export const createMobileAuthCode = async (body: ICreateMobileAuthCodeRo) =>
  apiClient.post<ICreateMobileAuthCodeVo>(MOBILE_AUTH_CODE, body);

export const exchangeMobileAuthCode = async (body: IExchangeMobileAuthCodeRo) =>
  apiClient.post<IUserMeVo>(MOBILE_AUTH_EXCHANGE, body);

export const createMobileWebSessionCode = async () =>
  apiClient.post<ICreateMobileWebSessionCodeVo>(MOBILE_AUTH_WEB_SESSION_CODE);

/**
 * The address of the page that signs in a web view. It begins with "/api", because a web view opens it, and not the
 * client.
 */
export function getMobileWebSessionUrl(serverUrl: string, code: string, redirect?: string): string {
  const url = new URL(`/api${MOBILE_AUTH_WEB_SESSION}`, serverUrl);
  url.searchParams.set('code', code);
  if (redirect) url.searchParams.set('redirect', redirect);
  return url.toString();
}
