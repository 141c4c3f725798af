import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { type IUserMeVo, userMeVoSchema } from './user-me';

export const SIGN_IN_WITH_CODE = '/auth/signin-with-code';

export const signinWithCodeSchema = z.object({
  email: z.email().toLowerCase(),
  code: z.string().min(1).meta({ description: 'The verification code sent to the address' }),
});
export type ISigninWithCode = z.infer<typeof signinWithCodeSchema>;

export const SigninWithCodeRoute = registerRoute({
  method: 'post',
  path: SIGN_IN_WITH_CODE,
  description: 'Sign in with a verification code',
  request: { body: jsonBody(signinWithCodeSchema) },
  responses: { 200: jsonResponse('Sign in successfully', userMeVoSchema) },
  tags: ['auth'],
});

export const signinWithCode = async (body: ISigninWithCode) => apiClient.post<IUserMeVo>(SIGN_IN_WITH_CODE, body);
