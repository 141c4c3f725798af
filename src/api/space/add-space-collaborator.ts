import { z } from 'zod';

import { roleSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { PrincipalType } from './collaborator-type';
import { spaceParamsSchema } from './space-params';

export const ADD_SPACE_COLLABORATOR = '/space/{spaceId}/collaborator';

export const addCollaboratorSchema = z.object({ principalId: z.string(), principalType: z.enum(PrincipalType) });
export type IAddCollaborator = z.infer<typeof addCollaboratorSchema>;

export const addSpaceCollaboratorRoSchema = z.object({
  collaborators: z.array(addCollaboratorSchema),
  role: roleSchema.meta({ description: 'The role that each of them gets' }),
});
export type IAddSpaceCollaboratorRo = z.infer<typeof addSpaceCollaboratorRoSchema>;

export const AddSpaceCollaboratorRoute = registerRoute({
  method: 'post',
  path: ADD_SPACE_COLLABORATOR,
  description: 'Add collaborators to a space',
  request: { params: spaceParamsSchema, body: jsonBody(addSpaceCollaboratorRoSchema) },
  responses: { 200: { description: 'Collaborators added' } },
  tags: ['space'],
});

export const addSpaceCollaborator = async (spaceId: string, body: IAddSpaceCollaboratorRo) =>
  apiClient.post<void>(urlBuilder(ADD_SPACE_COLLABORATOR, { spaceId }), body);
