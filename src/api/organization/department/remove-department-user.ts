import { z } from 'zod';

import { apiClient } from '../../api-client';
import { refuseEmptyList } from '../../query-values';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const REMOVE_DEPARTMENT_USER = '/organization/{organizationId}/department-user';

export const removeDepartmentUserRoSchema = z.object({ departmentId: z.string(), userIds: z.array(z.string()) });
export type IRemoveDepartmentUserRo = z.input<typeof removeDepartmentUserRoSchema>;

export const removeDepartmentUserRoute = registerRoute({
  method: 'delete',
  path: REMOVE_DEPARTMENT_USER,
  request: { params: organizationParamsSchema, query: removeDepartmentUserRoSchema },
  responses: { 200: { description: 'Remove department users successfully' } },
  tags: ['organization', 'department'],
});

export const removeDepartmentUser = async (organizationId: string, { userIds, ...query }: IRemoveDepartmentUserRo) =>
  apiClient.delete<void>(urlBuilder(REMOVE_DEPARTMENT_USER, { organizationId }), {
    params: { ...query, userIds: refuseEmptyList('userIds', userIds) },
  });
