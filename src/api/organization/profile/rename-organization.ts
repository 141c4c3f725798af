import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const RENAME_ORGANIZATION = '/organization/{organizationId}/rename';

export const renameOrganizationRoSchema = z.object({ name: z.string().min(1) });
export type IRenameOrganizationRo = z.input<typeof renameOrganizationRoSchema>;

export const RenameOrganizationRoute = registerRoute({
  method: 'put',
  path: RENAME_ORGANIZATION,
  description: 'Rename organization',
  request: { params: organizationParamsSchema, body: jsonBody(renameOrganizationRoSchema) },
  responses: { 200: { description: 'Rename organization' } },
  tags: ['organization', 'enterprise'],
});

export const renameOrganization = async (organizationId: string, body: IRenameOrganizationRo) =>
  apiClient.put<void>(urlBuilder(RENAME_ORGANIZATION, { organizationId }), body);
