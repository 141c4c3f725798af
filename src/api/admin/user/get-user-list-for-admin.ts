import { z } from 'zod';

import { apiClient } from '../../api-client';
import { looseFlagQuerySchema, withoutFalseFlags } from '../../flag-query';
import { numberedPageQuery, numberedPageSchema } from '../../numbered-page';
import { jsonResponse, registerRoute } from '../../route';

export const GET_USER_LIST_FOR_ADMIN = '/admin/user';

export const userForAdminRoSchema = z.object({
  includeDeleted: looseFlagQuerySchema,
  ...numberedPageQuery(10, 100),
  search: z.string().optional(),
});
export type IUserForAdminRo = z.input<typeof userForAdminRoSchema>;

export const userForAdminVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().nullable(),
  createdTime: z.string().nullable(),
  deletedTime: z.string().nullable(),
  lastSignTime: z.string().nullable(),
  deactivatedTime: z.string().nullable(),
  isAdmin: z.boolean().nullable(),
  billable: z.boolean().nullish(),
});
export type IUserForAdminVo = z.infer<typeof userForAdminVoSchema>;

export const userListForAdminVoSchema = numberedPageSchema(userForAdminVoSchema);
export type IUserListForAdminVo = z.infer<typeof userListForAdminVoSchema>;

export const GetUserListForAdminRoute = registerRoute({
  method: 'get',
  path: GET_USER_LIST_FOR_ADMIN,
  description: 'Get paginated users for the instance',
  request: { query: userForAdminRoSchema },
  responses: { 200: jsonResponse('Get paginated users for the instance', userListForAdminVoSchema) },
  tags: ['admin'],
});

export const getUserListForAdmin = async (query?: IUserForAdminRo) =>
  apiClient.get<IUserListForAdminVo>(GET_USER_LIST_FOR_ADMIN, { params: withoutFalseFlags(query) });
