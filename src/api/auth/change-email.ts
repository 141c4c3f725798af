import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';

export const CHANGE_EMAIL = '/auth/change-email';

export const changeEmailRoSchema = z.object({
  email: z.email(),
  token: z.string(),
  code: z.string().meta({ description: 'The code that was sent to the new address' }),
});
export type IChangeEmailRo = z.infer<typeof changeEmailRoSchema>;

export const changeEmailRoute = registerRoute({
  method: 'patch',
  path: CHANGE_EMAIL,
  description: 'Change the e-mail address',
  request: { body: jsonBody(changeEmailRoSchema) },
  responses: { 200: { description: 'E-mail address changed' } },
  tags: ['auth'],
});

export const changeEmail = async (body: IChangeEmailRo) => apiClient.patch<void>(CHANGE_EMAIL, body);
