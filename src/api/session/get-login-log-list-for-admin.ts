import { userParamsSchema } from '../admin/user/user-params';
import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type ILoginLogListRo, type ILoginLogListVo, loginLogListRoSchema, loginLogListVoSchema } from './login-log';

export const GET_LOGIN_LOG_LIST_FOR_ADMIN = '/admin/users/{userId}/login-logs';

export const GetLoginLogListForAdminRoute = registerRoute({
  method: 'get',
  path: GET_LOGIN_LOG_LIST_FOR_ADMIN,
  description: "List a user's sign-ins, newest first",
  request: { params: userParamsSchema, query: loginLogListRoSchema },
  responses: { 200: jsonResponse('A page of sign-ins.', loginLogListVoSchema) },
  tags: ['admin'],
});

export const getLoginLogListForAdmin = async (userId: string, params?: ILoginLogListRo) =>
  apiClient.get<ILoginLogListVo>(urlBuilder(GET_LOGIN_LOG_LIST_FOR_ADMIN, { userId }), { params });
