import { z } from 'zod';

import { departmentParamsSchema } from './department-params';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const MOVE_DEPARTMENT = '/organization/{organizationId}/department/{departmentId}/move';

export const moveDepartmentRoSchema = z.object({
  parentId: z.string().nullable().meta({ description: 'null moves it to the top' }),
});

interface IMoveDepartment {
  departmentId: string;
  /** The id of the new parent. With null, the department moves to the top. */
  targetDepartmentId: string | null;
}

export const moveDepartmentRoute = registerRoute({
  method: 'patch',
  path: MOVE_DEPARTMENT,
  request: { params: departmentParamsSchema, body: jsonBody(moveDepartmentRoSchema) },
  responses: { 200: { description: 'Move department successfully' } },
  tags: ['organization', 'department'],
});

export const moveDepartment = async (organizationId: string, { departmentId, targetDepartmentId }: IMoveDepartment) =>
  apiClient.patch<void>(urlBuilder(MOVE_DEPARTMENT, { organizationId, departmentId }), {
    parentId: targetDepartmentId,
  });
