import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';

export const UPDATE_USER_NAME = '/user/name';
export const USER_NAME_MAX_LENGTH = 100;

export const updateUserNameRoSchema = z.object({ name: z.string().min(1).max(USER_NAME_MAX_LENGTH) });
export type IUpdateUserNameRo = z.infer<typeof updateUserNameRoSchema>;

export const UpdateUserNameRoute = registerRoute({
  method: 'patch',
  path: UPDATE_USER_NAME,
  description: 'Update user name',
  request: { body: jsonBody(updateUserNameRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['user'],
});

export const updateUserName = async (body: IUpdateUserNameRo) => apiClient.patch<void>(UPDATE_USER_NAME, body);
