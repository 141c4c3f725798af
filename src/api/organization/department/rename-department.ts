import { z } from 'zod';

import { departmentParamsSchema } from './department-params';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RENAME_DEPARTMENT = '/organization/{organizationId}/department/{departmentId}/rename';

export const renameDepartmentRoSchema = z.object({ name: z.string() });
export type IRenameDepartmentRo = z.input<typeof renameDepartmentRoSchema>;

export const renameDepartmentRoute = registerRoute({
  method: 'patch',
  path: RENAME_DEPARTMENT,
  request: { params: departmentParamsSchema, body: jsonBody(renameDepartmentRoSchema) },
  responses: { 200: { description: 'Rename department successfully' } },
  tags: ['organization', 'department'],
});

export const renameDepartment = async (organizationId: string, departmentId: string, body: IRenameDepartmentRo) =>
  apiClient.patch<void>(urlBuilder(RENAME_DEPARTMENT, { organizationId, departmentId }), body);
