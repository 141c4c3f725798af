import { z } from 'zod';

import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const UPDATE_ORGANIZATION_ADMIN = '/admin/organization/{organizationId}/admin';

export const updateOrganizationAdminRoSchema = z.object({ userId: z.string(), isAdmin: z.boolean() });
export type IUpdateOrganizationAdminRo = z.input<typeof updateOrganizationAdminRoSchema>;

export const UpdateOrganizationAdminRoute = registerRoute({
  method: 'put',
  path: UPDATE_ORGANIZATION_ADMIN,
  description: 'Update organization admin status for a user',
  request: { params: organizationParamsSchema, body: jsonBody(updateOrganizationAdminRoSchema) },
  responses: { 200: { description: 'Update organization admin status for a user' } },
  tags: ['admin'],
});

export const updateOrganizationAdminForAdmin = async (organizationId: string, body: IUpdateOrganizationAdminRo) =>
  apiClient.put<void>(urlBuilder(UPDATE_ORGANIZATION_ADMIN, { organizationId }), body);
