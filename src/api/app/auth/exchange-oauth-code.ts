import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const APP_AUTH_EXCHANGE_OAUTH_CODE = '/base/{baseId}/app/{appId}/auth/oauth/exchange-code';

export const exchangeOAuthCodeRoSchema = z.object({
  code: z.string().min(1).meta({ description: "What the provider's sign-in has returned" }),
});
export type IExchangeOAuthCodeRo = z.infer<typeof exchangeOAuthCodeRoSchema>;

export const exchangeOAuthCodeVoSchema = z.object({ token: z.string().meta({ description: "The user's session" }) });
export type IExchangeOAuthCodeVo = z.infer<typeof exchangeOAuthCodeVoSchema>;

export const exchangeOAuthCode = async (baseId: string, appId: string, body: IExchangeOAuthCodeRo) =>
  apiClient.post<IExchangeOAuthCodeVo>(urlBuilder(APP_AUTH_EXCHANGE_OAUTH_CODE, { baseId, appId }), body);
