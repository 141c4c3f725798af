import { z } from 'zod';

import { appAuthEnvironmentSchema, appAuthUserSchema } from './app-auth';
import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const APP_AUTH_VALIDATE_SESSION = '/base/{baseId}/app/{appId}/auth/validate-session';

export const validateSessionRoSchema = z.object({
  token: z.string().min(1),
  environment: appAuthEnvironmentSchema.optional(),
});
export type IValidateSessionRo = z.infer<typeof validateSessionRoSchema>;

export const validateSessionVoSchema = z.object({
  user: appAuthUserSchema.nullable().meta({ description: 'Null when the session is over' }),
});
export type IValidateSessionVo = z.infer<typeof validateSessionVoSchema>;

export const validateSession = async (baseId: string, appId: string, body: IValidateSessionRo) =>
  apiClient.post<IValidateSessionVo>(urlBuilder(APP_AUTH_VALIDATE_SESSION, { baseId, appId }), body);
