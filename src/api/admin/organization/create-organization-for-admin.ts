import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const CREATE_ORGANIZATION_FOR_ADMIN = '/admin/organization';

export const createOrganizationForAdminRoSchema = z.object({
  name: z.string().min(1, 'Organization name is required'),
});
export type ICreateOrganizationForAdminRo = z.input<typeof createOrganizationForAdminRoSchema>;

export const createOrganizationForAdminVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  createdTime: z.string(),
  createdBy: z.string(),
});
export type ICreateOrganizationForAdminVo = z.infer<typeof createOrganizationForAdminVoSchema>;

export const CreateOrganizationForAdminRoute = registerRoute({
  method: 'post',
  path: CREATE_ORGANIZATION_FOR_ADMIN,
  description: 'Create a new organization',
  request: { body: jsonBody(createOrganizationForAdminRoSchema) },
  responses: { 201: jsonResponse('Create a new organization', createOrganizationForAdminVoSchema) },
  tags: ['admin'],
});

export const createOrganizationForAdmin = async (body: ICreateOrganizationForAdminRo) =>
  apiClient.post<ICreateOrganizationForAdminVo>(CREATE_ORGANIZATION_FOR_ADMIN, body);
