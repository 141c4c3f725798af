import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import {
  createSpaceRoSchema,
  createSpaceVoSchema,
  type ICreateSpaceRo,
  type ICreateSpaceVo,
} from '../../space/create-space';

export const CREATE_SPACE_FOR_ADMIN = '/admin/space';

export const CreateSpaceForAdminRoute = registerRoute({
  method: 'post',
  path: CREATE_SPACE_FOR_ADMIN,
  description: 'Create a space from the admin panel',
  request: { body: jsonBody(createSpaceRoSchema) },
  responses: { 201: jsonResponse('Create a space from the admin panel', createSpaceVoSchema) },
  tags: ['admin'],
});

export const createSpaceForAdmin = async (body: ICreateSpaceRo) =>
  apiClient.post<ICreateSpaceVo>(CREATE_SPACE_FOR_ADMIN, body);
