import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { type IUserSessionListVo, userSessionListVoSchema } from './user-session';

export const GET_USER_SESSION_LIST = '/auth/sessions';

export const GetUserSessionListRoute = registerRoute({
  method: 'get',
  path: GET_USER_SESSION_LIST,
  description: 'List the devices the current user is signed in on',
  responses: { 200: jsonResponse('The signed-in sessions, the current one first.', userSessionListVoSchema) },
  tags: ['auth'],
});

export const getUserSessionList = async () => apiClient.get<IUserSessionListVo>(GET_USER_SESSION_LIST);
