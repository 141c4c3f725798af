import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const DELETE_AUTHORITY_MATRIX_ROLE = '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}';

export const deleteAuthorityMatrixRoleRoute = registerRoute({
  method: 'delete',
  path: DELETE_AUTHORITY_MATRIX_ROLE,
  title: 'Delete project authority matrix role',
  description: 'Delete authority matrix role',
  request: { params: authorityMatrixRoleParamsSchema },
  responses: { 200: { description: 'Successful response' } },
  tags: ['authority-matrix'],
});

export const deleteAuthorityMatrixRole = async (baseId: string, authorityMatrixRoleId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_AUTHORITY_MATRIX_ROLE, { baseId, authorityMatrixRoleId }));
