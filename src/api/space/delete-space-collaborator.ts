import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { addCollaboratorSchema, type IAddCollaborator } from './add-space-collaborator';
import { spaceParamsSchema } from './space-params';

export const DELETE_SPACE_COLLABORATOR = '/space/{spaceId}/collaborators';

export const deleteSpaceCollaboratorRoSchema = addCollaboratorSchema;
export type IDeleteSpaceCollaboratorRo = IAddCollaborator;

export const DeleteSpaceCollaboratorRoute = registerRoute({
  method: 'delete',
  path: DELETE_SPACE_COLLABORATOR,
  description: 'Remove a collaborator from a space',
  request: { params: spaceParamsSchema, query: deleteSpaceCollaboratorRoSchema },
  responses: { 200: { description: 'Collaborator removed' } },
  tags: ['space'],
});

export interface IDeleteSpaceCollaborator {
  spaceId: string;
  deleteSpaceCollaboratorRo: IDeleteSpaceCollaboratorRo;
}

export const deleteSpaceCollaborator = async ({ spaceId, deleteSpaceCollaboratorRo }: IDeleteSpaceCollaborator) =>
  apiClient.delete<void>(urlBuilder(DELETE_SPACE_COLLABORATOR, { spaceId }), { params: deleteSpaceCollaboratorRo });
