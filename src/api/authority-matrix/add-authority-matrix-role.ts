import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixTableItemSchema } from './authority-matrix';
import { authorityMatrixFullRoleSchema } from './authority-matrix-role';
import { updateAuthorityMatrixRoleNodeSchema } from './authority-matrix-role-body';

export const ADD_AUTHORITY_MATRIX_ROLE = '/base/{baseId}/authority-matrix-role';

export const addAuthorityMatrixRoleRoSchema = z.object({
  name: z.string(),
  description: z.string().optional(),
  enabled: z.boolean().optional(),
  tables: z
    .array(
      authorityMatrixTableItemSchema
        .pick({
          tableId: true,
          disabledActions: true,
          fieldRecordPermission: true,
          recordFilter: true,
          enabledViewIds: true,
        })
        .extend({ enabled: z.boolean().optional() }),
    )
    .optional(),
  nodes: z.array(updateAuthorityMatrixRoleNodeSchema).optional(),
});
export type IAddAuthorityMatrixRoleRo = z.infer<typeof addAuthorityMatrixRoleRoSchema>;

export const addAuthorityMatrixRoleVoSchema = authorityMatrixFullRoleSchema;
export type IAddAuthorityMatrixRoleVo = z.infer<typeof addAuthorityMatrixRoleVoSchema>;

export const addAuthorityMatrixRoleRoute = registerRoute({
  method: 'post',
  path: ADD_AUTHORITY_MATRIX_ROLE,
  title: 'Post project authority matrix role',
  description: 'Add authority matrix role',
  request: { params: baseParamsSchema, body: jsonBody(addAuthorityMatrixRoleRoSchema) },
  responses: { 200: jsonResponse('Successful response', addAuthorityMatrixRoleVoSchema) },
  tags: ['authority-matrix'],
});

export const addAuthorityMatrixRole = async (baseId: string, body: IAddAuthorityMatrixRoleRo) =>
  apiClient.post<IAddAuthorityMatrixRoleVo>(urlBuilder(ADD_AUTHORITY_MATRIX_ROLE, { baseId }), body);
