import { z } from 'zod';

import { appAuthEnvironmentSchema } from './app-auth';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const APP_AUTH_SEND_CODE = '/base/{baseId}/app/{appId}/auth/send-code';

export const sendCodeRoSchema = z.object({ email: z.email(), environment: appAuthEnvironmentSchema });
export type ISendCodeRo = z.infer<typeof sendCodeRoSchema>;

export const sendCodeVoSchema = z.object({ expiresIn: z.number() });
export type ISendCodeVo = z.infer<typeof sendCodeVoSchema>;

export const sendCode = async (baseId: string, appId: string, body: ISendCodeRo) =>
  apiClient.post<ISendCodeVo>(urlBuilder(APP_AUTH_SEND_CODE, { baseId, appId }), body);
