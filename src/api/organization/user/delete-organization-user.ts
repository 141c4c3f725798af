import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const DELETE_ORGANIZATION_USER = '/organization/{organizationId}/user';

export const deleteOrganizationUserRoSchema = z.object({ userIds: z.array(z.string()).min(1) });
export type IDeleteOrganizationUserRo = z.input<typeof deleteOrganizationUserRoSchema>;

export const deleteOrganizationUserRoute = registerRoute({
  method: 'delete',
  path: DELETE_ORGANIZATION_USER,
  description: 'Delete organization user',
  request: { params: organizationParamsSchema, body: jsonBody(deleteOrganizationUserRoSchema) },
  responses: { 200: { description: 'Delete organization user' } },
  tags: ['organization', 'enterprise'],
});

export const deleteOrganizationUser = async (organizationId: string, body: IDeleteOrganizationUserRo) =>
  apiClient.delete<void>(urlBuilder(DELETE_ORGANIZATION_USER, { organizationId }), { data: body });
