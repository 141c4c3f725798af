import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const ADD_SPACE_ORGANIZATION = '/enterprise/{organizationId}/space-manage/{spaceId}/add-organization';

export const addSpaceOrganizationRoute = registerRoute({
  method: 'post',
  path: ADD_SPACE_ORGANIZATION,
  description: 'Add space to organization',
  request: { params: organizationParamsSchema.extend({ spaceId: z.string() }) },
  responses: { 201: { description: 'Space added to organization successfully' } },
  tags: ['space-manage', 'enterprise'],
});

export const addSpaceOrganization = async (organizationId: string, spaceId: string) =>
  apiClient.post<void>(urlBuilder(ADD_SPACE_ORGANIZATION, { organizationId, spaceId }));
