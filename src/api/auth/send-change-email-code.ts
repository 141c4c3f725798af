import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';

export const SEND_CHANGE_EMAIL_CODE = '/auth/send-change-email-code';

export const sendChangeEmailCodeRoSchema = z.object({
  email: z.email().meta({ description: 'The new address' }),
  password: z.string().meta({ description: 'The current password' }),
});
export type ISendChangeEmailCodeRo = z.infer<typeof sendChangeEmailCodeRoSchema>;

export const sendChangeEmailCodeVoSchema = z.object({
  token: z.string().meta({ description: 'Goes back together with the code' }),
});
export type ISendChangeEmailCodeVo = z.infer<typeof sendChangeEmailCodeVoSchema>;

export const SendChangeEmailCodeRoute = registerRoute({
  method: 'post',
  path: SEND_CHANGE_EMAIL_CODE,
  description: 'Send a code to the address that the account is to have',
  request: { body: jsonBody(sendChangeEmailCodeRoSchema) },
  responses: { 200: jsonResponse('Code sent', sendChangeEmailCodeVoSchema) },
  tags: ['auth'],
});

export const sendChangeEmailCode = async (body: ISendChangeEmailCodeRo) =>
  apiClient.post<ISendChangeEmailCodeVo>(SEND_CHANGE_EMAIL_CODE, body);
