import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { deleteSpaceCollaboratorRoSchema, type IDeleteSpaceCollaborator } from './delete-space-collaborator';
import { spaceParamsSchema } from './space-params';

export const DELETE_SPACE_BASE_COLLABORATORS = '/space/{spaceId}/collaborators/base';

export const DeleteSpaceBaseCollaboratorsRoute = registerRoute({
  method: 'delete',
  path: DELETE_SPACE_BASE_COLLABORATORS,
  description: 'Remove a collaborator from all projects of a space',
  request: { params: spaceParamsSchema, query: deleteSpaceCollaboratorRoSchema },
  responses: { 200: { description: 'Collaborator removed from the projects' } },
  tags: ['space'],
});

export const deleteSpaceBaseCollaborators = async ({ spaceId, deleteSpaceCollaboratorRo }: IDeleteSpaceCollaborator) =>
  apiClient.delete<void>(urlBuilder(DELETE_SPACE_BASE_COLLABORATORS, { spaceId }), {
    params: deleteSpaceCollaboratorRo,
  });
