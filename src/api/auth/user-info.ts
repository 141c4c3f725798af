import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const USER_INFO = '/auth/user';

export const userInfoVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  avatar: z.string().nullish(),
  email: z.email().optional(),
});
export type IUserInfoVo = z.infer<typeof userInfoVoSchema>;

export const tokenUserInfoVoSchema = userInfoVoSchema;
export type ITokenUserInfoVo = IUserInfoVo;

export const userInfoRoute = registerRoute({
  method: 'get',
  path: USER_INFO,
  description: 'Get the user of an access token',
  responses: { 200: jsonResponse('The user that the access token acts for', tokenUserInfoVoSchema) },
  tags: ['auth'],
});

export const userInfo = async () => apiClient.get<ITokenUserInfoVo>(USER_INFO);
