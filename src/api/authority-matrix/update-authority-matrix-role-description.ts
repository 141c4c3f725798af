import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const UPDATE_AUTHORITY_MATRIX_ROLE_DESCRIPTION =
  '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}/description';

export const updateAuthorityMatrixRoleDescriptionRoSchema = z.object({ description: z.string().optional() });
export type IUpdateAuthorityMatrixRoleDescriptionRo = z.infer<typeof updateAuthorityMatrixRoleDescriptionRoSchema>;

export const updateAuthorityMatrixRoleDescriptionVoSchema = z.object({
  id: z.string(),
  description: z.string().optional(),
});
export type IUpdateAuthorityMatrixRoleDescriptionVo = z.infer<typeof updateAuthorityMatrixRoleDescriptionVoSchema>;

export const updateAuthorityMatrixRoleDescriptionRoute = registerRoute({
  method: 'patch',
  path: UPDATE_AUTHORITY_MATRIX_ROLE_DESCRIPTION,
  title: 'Patch project authority matrix role description',
  description: 'Update authority matrix role description',
  request: { params: authorityMatrixRoleParamsSchema, body: jsonBody(updateAuthorityMatrixRoleDescriptionRoSchema) },
  responses: { 200: jsonResponse('Successful response', updateAuthorityMatrixRoleDescriptionVoSchema) },
  tags: ['authority-matrix'],
});

export const updateAuthorityMatrixRoleDescription = async (
  baseId: string,
  authorityMatrixRoleId: string,
  body: IUpdateAuthorityMatrixRoleDescriptionRo,
) =>
  apiClient.patch<IUpdateAuthorityMatrixRoleDescriptionVo>(
    urlBuilder(UPDATE_AUTHORITY_MATRIX_ROLE_DESCRIPTION, { baseId, authorityMatrixRoleId }),
    body,
  );
