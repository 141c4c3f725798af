import type { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseNodeFolderParamsSchema } from './base-node-params';
import { createBaseNodeFolderRoSchema, createBaseNodeFolderVoSchema } from './create-base-node-folder';

export const UPDATE_BASE_NODE_FOLDER = '/base/{baseId}/node/folder/{folderId}';

export const updateBaseNodeFolderRoSchema = createBaseNodeFolderRoSchema;
export type IUpdateBaseNodeFolderRo = z.infer<typeof updateBaseNodeFolderRoSchema>;

export const updateBaseNodeFolderVoSchema = createBaseNodeFolderVoSchema;
export type IUpdateBaseNodeFolderVo = z.infer<typeof updateBaseNodeFolderVoSchema>;

export const UpdateBaseNodeFolderRoute = registerRoute({
  method: 'patch',
  path: UPDATE_BASE_NODE_FOLDER,
  title: 'Rename project folder',
  description: 'Rename a folder in a project.',
  request: { params: baseNodeFolderParamsSchema, body: jsonBody(updateBaseNodeFolderRoSchema) },
  responses: { 200: jsonResponse('Updated node folder', updateBaseNodeFolderVoSchema) },
  tags: ['base node'],
});

export const updateBaseNodeFolder = async (baseId: string, folderId: string, body: IUpdateBaseNodeFolderRo) =>
  apiClient.patch<IUpdateBaseNodeFolderVo>(urlBuilder(UPDATE_BASE_NODE_FOLDER, { baseId, folderId }), body);
