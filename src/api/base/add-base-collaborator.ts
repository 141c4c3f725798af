import { z } from 'zod';

import { baseRolesSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { addCollaboratorSchema } from '../space/add-space-collaborator';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const ADD_BASE_COLLABORATOR = '/base/{baseId}/collaborator';

export const addBaseCollaboratorRoSchema = z.object({
  collaborators: z.array(addCollaboratorSchema),
  role: baseRolesSchema.meta({ description: 'The role that each of them gets' }),
});
export type IAddBaseCollaboratorRo = z.infer<typeof addBaseCollaboratorRoSchema>;

export const AddBaseCollaboratorRoute = registerRoute({
  method: 'post',
  path: ADD_BASE_COLLABORATOR,
  title: 'Add project collaborator',
  description: 'Add collaborators to a project.',
  request: { params: baseParamsSchema, body: jsonBody(addBaseCollaboratorRoSchema) },
  responses: { 200: { description: 'Collaborators added' } },
  tags: ['base'],
});

export const addBaseCollaborator = async (baseId: string, body: IAddBaseCollaboratorRo) =>
  apiClient.post<void>(urlBuilder(ADD_BASE_COLLABORATOR, { baseId }), body);
