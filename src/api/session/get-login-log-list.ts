import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { type ILoginLogListRo, type ILoginLogListVo, loginLogListRoSchema, loginLogListVoSchema } from './login-log';

export const GET_LOGIN_LOG_LIST = '/auth/login-logs';

export const GetLoginLogListRoute = registerRoute({
  method: 'get',
  path: GET_LOGIN_LOG_LIST,
  description: "List the current user's sign-ins, newest first",
  request: { query: loginLogListRoSchema },
  responses: { 200: jsonResponse('A page of sign-ins.', loginLogListVoSchema) },
  tags: ['auth'],
});

export const getLoginLogList = async (params?: ILoginLogListRo) =>
  apiClient.get<ILoginLogListVo>(GET_LOGIN_LOG_LIST, { params });
