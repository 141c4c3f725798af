import type { z } from 'zod';

import { baseRolesSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { addCollaboratorSchema } from '../space/add-space-collaborator';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const UPDATE_BASE_COLLABORATE = '/base/{baseId}/collaborators';

export const updateBaseCollaborateRoSchema = addCollaboratorSchema.extend({ role: baseRolesSchema });
export type IUpdateBaseCollaborateRo = z.infer<typeof updateBaseCollaborateRoSchema>;

export const UpdateBaseCollaborateRoute = registerRoute({
  method: 'patch',
  path: UPDATE_BASE_COLLABORATE,
  title: 'Update project collaborator',
  description: "Change a collaborator's role in a project.",
  request: { params: baseParamsSchema, body: jsonBody(updateBaseCollaborateRoSchema) },
  responses: { 200: { description: 'Role changed' } },
  tags: ['base'],
});

interface IUpdateBaseCollaborator {
  baseId: string;
  updateBaseCollaborateRo: IUpdateBaseCollaborateRo;
}

export const updateBaseCollaborator = async ({ baseId, updateBaseCollaborateRo }: IUpdateBaseCollaborator) =>
  apiClient.patch<void>(urlBuilder(UPDATE_BASE_COLLABORATE, { baseId }), updateBaseCollaborateRo);
