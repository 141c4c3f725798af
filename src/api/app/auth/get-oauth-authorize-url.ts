import { z } from 'zod';

import { appAuthEnvironmentSchema } from './app-auth';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const APP_AUTH_OAUTH_AUTHORIZE = '/base/{baseId}/app/{appId}/auth/oauth/authorize';

export const getOAuthAuthorizeUrlRoSchema = z.object({
  provider: z.enum(['google', 'orvane']),
  environment: appAuthEnvironmentSchema,
  from: z.string().optional(),
  popup: z.boolean().optional(),
  nonce: z
    .string()
    .max(64)
    .regex(/^[\w-]+$/)
    .optional(),
});
export type IGetOAuthAuthorizeUrlRo = z.infer<typeof getOAuthAuthorizeUrlRoSchema>;

export const getOAuthAuthorizeUrlVoSchema = z.object({ url: z.string() });
export type IGetOAuthAuthorizeUrlVo = z.infer<typeof getOAuthAuthorizeUrlVoSchema>;

export const getOAuthAuthorizeUrl = async (baseId: string, appId: string, body: IGetOAuthAuthorizeUrlRo) =>
  apiClient.post<IGetOAuthAuthorizeUrlVo>(urlBuilder(APP_AUTH_OAUTH_AUTHORIZE, { baseId, appId }), body);
