import { apiClient } from '../../api-client';
import { organizationParamsSchema } from '../../organization/organization-params';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_ORGANIZATION_FOR_ADMIN = '/admin/organization/{organizationId}';

export const DeleteOrganizationForAdminRoute = registerRoute({
  method: 'delete',
  path: DELETE_ORGANIZATION_FOR_ADMIN,
  description: 'Delete an organization by organization ID for admin',
  request: { params: organizationParamsSchema },
  responses: { 200: { description: 'Delete an organization by organization ID for admin' } },
  tags: ['admin'],
});

export const deleteOrganizationForAdmin = async (organizationId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_ORGANIZATION_FOR_ADMIN, { organizationId }));
