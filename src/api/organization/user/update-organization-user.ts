import { z } from 'zod';

import { organizationUserParamsSchema } from './organization-user-params';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const UPDATE_ORGANIZATION_USER = '/organization/{organizationId}/user/{userId}';

export const updateOrganizationUserRoSchema = z.object({ isAdmin: z.boolean().optional() });
export type IUpdateOrganizationUserRo = z.input<typeof updateOrganizationUserRoSchema>;

export const updateOrganizationUserRoute = registerRoute({
  method: 'patch',
  path: UPDATE_ORGANIZATION_USER,
  description: 'Update organization user',
  request: { params: organizationUserParamsSchema, body: jsonBody(updateOrganizationUserRoSchema) },
  responses: { 200: { description: 'User updated' } },
  tags: ['organization', 'enterprise'],
});

export const updateOrganizationUser = async (organizationId: string, userId: string, body: IUpdateOrganizationUserRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_ORGANIZATION_USER, { organizationId, userId }), body);
