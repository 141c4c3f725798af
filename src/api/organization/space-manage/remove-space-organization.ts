import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const REMOVE_SPACE_ORGANIZATION = '/enterprise/{organizationId}/space-manage/{spaceId}/remove-organization';

export const removeSpaceOrganizationRoute = registerRoute({
  method: 'delete',
  path: REMOVE_SPACE_ORGANIZATION,
  description: 'Remove space from organization',
  request: { params: organizationParamsSchema.extend({ spaceId: z.string() }) },
  responses: { 200: { description: 'Space removed from organization successfully' } },
  tags: ['space-manage', 'enterprise'],
});

export const removeSpaceOrganization = async (organizationId: string, spaceId: string) =>
  apiClient.delete<void>(urlBuilder(REMOVE_SPACE_ORGANIZATION, { organizationId, spaceId }));
