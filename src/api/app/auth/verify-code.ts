import { z } from 'zod';

import { appAuthEnvironmentSchema, appAuthUserSchema } from './app-auth';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const APP_AUTH_VERIFY_CODE = '/base/{baseId}/app/{appId}/auth/verify-code';

export const verifyCodeRoSchema = z.object({
  email: z.email(),
  code: z.string().length(6),
  environment: appAuthEnvironmentSchema,
});
export type IVerifyCodeRo = z.infer<typeof verifyCodeRoSchema>;

export const verifyCodeVoSchema = z.object({
  token: z.string().meta({ description: "The user's session" }),
  user: appAuthUserSchema,
});
export type IVerifyCodeVo = z.infer<typeof verifyCodeVoSchema>;

export const verifyCode = async (baseId: string, appId: string, body: IVerifyCodeRo) =>
  apiClient.post<IVerifyCodeVo>(urlBuilder(APP_AUTH_VERIFY_CODE, { baseId, appId }), body);
