import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { signupPasswordSchema } from './password';
import { signinSchema } from './signin';
import { type IUserMeVo, userMeVoSchema } from './user-me';
import { SPACE_NAME_MAX_LENGTH } from '../space/create-space';

export const SIGN_UP = '/auth/signup';

/** How a new user came to the platform. */
export const refMetaSchema = z.object({
  query: z.string().optional().meta({ description: 'The query of the page that led to the sign-up' }),
  referer: z.string().optional().meta({ description: 'The page before it' }),
});
export type IRefMeta = z.infer<typeof refMetaSchema>;

export const signupSchema = signinSchema.extend({
  password: signupPasswordSchema,
  defaultSpaceName: z
    .string()
    .min(1)
    .max(SPACE_NAME_MAX_LENGTH)
    .optional()
    .meta({ description: 'The name of the space that the new user gets' }),
  refMeta: refMetaSchema.optional(),
  verification: z
    .object({ code: z.string(), token: z.string() })
    .optional()
    .meta({ description: 'The code that was sent to the address, and the token that came with its sending' }),
  inviteCode: z.string().optional(),
});
export type ISignup = z.infer<typeof signupSchema>;

export const SignupRoute = registerRoute({
  method: 'post',
  path: SIGN_UP,
  description: 'Sign up',
  request: { body: jsonBody(signupSchema) },
  responses: { 201: jsonResponse('Sign up and sign in successfully', userMeVoSchema) },
  tags: ['auth'],
});

export const signup = async (body: ISignup) => apiClient.post<IUserMeVo>(SIGN_UP, body);
