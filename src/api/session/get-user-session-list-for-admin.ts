import { userParamsSchema } from '../admin/user/user-params';
import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IUserSessionListVo, userSessionListVoSchema } from './user-session';

export const GET_USER_SESSION_LIST_FOR_ADMIN = '/admin/users/{userId}/sessions';

export const GetUserSessionListForAdminRoute = registerRoute({
  method: 'get',
  path: GET_USER_SESSION_LIST_FOR_ADMIN,
  description: 'List the devices a user is signed in on',
  request: { params: userParamsSchema },
  responses: { 200: jsonResponse("The user's signed-in sessions.", userSessionListVoSchema) },
  tags: ['admin'],
});

export const getUserSessionListForAdmin = async (userId: string) =>
  apiClient.get<IUserSessionListVo>(urlBuilder(GET_USER_SESSION_LIST_FOR_ADMIN, { userId }));
