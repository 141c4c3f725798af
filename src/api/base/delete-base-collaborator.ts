import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { deleteSpaceCollaboratorRoSchema, type IDeleteSpaceCollaboratorRo } from '../space/delete-space-collaborator';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const DELETE_BASE_COLLABORATOR = '/base/{baseId}/collaborators';

export const deleteBaseCollaboratorRoSchema = deleteSpaceCollaboratorRoSchema;
export type IDeleteBaseCollaboratorRo = IDeleteSpaceCollaboratorRo;

export const DeleteBaseCollaboratorRoute = registerRoute({
  method: 'delete',
  path: DELETE_BASE_COLLABORATOR,
  title: 'Remove project collaborator',
  description: 'Remove a collaborator from a project.',
  request: { params: baseParamsSchema, query: deleteBaseCollaboratorRoSchema },
  responses: { 200: { description: 'Collaborator removed' } },
  tags: ['base'],
});

interface IDeleteBaseCollaborator {
  baseId: string;
  deleteBaseCollaboratorRo: IDeleteBaseCollaboratorRo;
}

export const deleteBaseCollaborator = async ({ baseId, deleteBaseCollaboratorRo }: IDeleteBaseCollaborator) =>
  apiClient.delete<void>(urlBuilder(DELETE_BASE_COLLABORATOR, { baseId }), { params: deleteBaseCollaboratorRo });
