import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeFolderParamsSchema } from './base-node-params';

export const DELETE_BASE_NODE_FOLDER = '/base/{baseId}/node/folder/{folderId}';

export const DeleteBaseNodeFolderRoute = registerRoute({
  method: 'delete',
  path: DELETE_BASE_NODE_FOLDER,
  title: 'Delete project folder',
  description: 'Delete a folder from a project and move its children to the parent.',
  request: { params: baseNodeFolderParamsSchema },
  responses: { 200: { description: 'Deleted folder node (for client side cleanup)' } },
  tags: ['base node'],
});

export const deleteBaseNodeFolder = async (baseId: string, folderId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_BASE_NODE_FOLDER, { baseId, folderId }));
