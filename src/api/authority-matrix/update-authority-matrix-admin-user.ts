import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const UPDATE_AUTHORITY_MATRIX_ADMIN_USER = '/base/{baseId}/authority-matrix/admin-user';

export const updateAuthorityMatrixAdminUserRoSchema = z.object({ userIds: z.array(z.string()).nullable() });
export type IUpdateAuthorityMatrixAdminUserRo = z.infer<typeof updateAuthorityMatrixAdminUserRoSchema>;

export const updateAuthorityMatrixAdminUserRoute = registerRoute({
  method: 'patch',
  path: UPDATE_AUTHORITY_MATRIX_ADMIN_USER,
  title: 'Patch project authority matrixadmin user',
  description: 'Update admin user',
  request: { params: baseParamsSchema, body: jsonBody(updateAuthorityMatrixAdminUserRoSchema) },
  responses: { 200: { description: 'Successful response' } },
  tags: ['authority-matrix'],
});

export const updateAuthorityMatrixAdminUser = async (baseId: string, body: IUpdateAuthorityMatrixAdminUserRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_AUTHORITY_MATRIX_ADMIN_USER, { baseId }), body);
