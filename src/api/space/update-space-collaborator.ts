import type { z } from 'zod';

import { roleSchema } from '@/core/access/role';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { addCollaboratorSchema } from './add-space-collaborator';
import { spaceParamsSchema } from './space-params';

export const UPDATE_SPACE_COLLABORATE = '/space/{spaceId}/collaborators';

export const updateSpaceCollaborateRoSchema = addCollaboratorSchema.extend({ role: roleSchema });
export type IUpdateSpaceCollaborateRo = z.infer<typeof updateSpaceCollaborateRoSchema>;

export const UpdateSpaceCollaborateRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SPACE_COLLABORATE,
  description: "Change a collaborator's role in a space",
  request: { params: spaceParamsSchema, body: jsonBody(updateSpaceCollaborateRoSchema) },
  responses: { 200: { description: 'Role changed' } },
  tags: ['space'],
});

interface IUpdateSpaceCollaborator {
  spaceId: string;
  updateSpaceCollaborateRo: IUpdateSpaceCollaborateRo;
}

export const updateSpaceCollaborator = async ({ spaceId, updateSpaceCollaborateRo }: IUpdateSpaceCollaborator) =>
  apiClient.patch<void>(urlBuilder(UPDATE_SPACE_COLLABORATE, { spaceId }), updateSpaceCollaborateRo);
