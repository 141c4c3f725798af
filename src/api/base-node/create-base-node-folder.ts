import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CREATE_BASE_NODE_FOLDER = '/base/{baseId}/node/folder';

export const createBaseNodeFolderRoSchema = z.object({ name: z.string().trim().min(1) });
export type ICreateBaseNodeFolderRo = z.infer<typeof createBaseNodeFolderRoSchema>;

export const createBaseNodeFolderVoSchema = z.object({ id: z.string(), name: z.string() });
export type ICreateBaseNodeFolderVo = z.infer<typeof createBaseNodeFolderVoSchema>;

export const CreateBaseNodeFolderRoute = registerRoute({
  method: 'post',
  path: CREATE_BASE_NODE_FOLDER,
  title: 'Create project folder',
  description: 'Create a folder in a project hierarchy.',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(createBaseNodeFolderRoSchema) },
  responses: { 200: jsonResponse('Created folder node', createBaseNodeFolderVoSchema) },
  tags: ['base node'],
});

export const createBaseNodeFolder = async (baseId: string, body: ICreateBaseNodeFolderRo) =>
  apiClient.post<ICreateBaseNodeFolderVo>(urlBuilder(CREATE_BASE_NODE_FOLDER, { baseId }), body);
