import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';

export const ORGANIZATION_USER_EXISTS = '/organization/{organizationId}/user-exists';

export const organizationUserExistsRoSchema = z.object({ userIds: z.array(z.string()) });
export type IOrganizationUserExistsRo = z.input<typeof organizationUserExistsRoSchema>;

export const organizationUserExistsVoSchema = z.array(z.boolean());
export type IOrganizationUserExistsVo = z.infer<typeof organizationUserExistsVoSchema>;

export const organizationUserExistsRoute = registerRoute({
  method: 'get',
  path: ORGANIZATION_USER_EXISTS,
  request: { params: organizationParamsSchema, query: organizationUserExistsRoSchema },
  responses: { 200: jsonResponse('User exists', organizationUserExistsVoSchema) },
  tags: ['organization', 'enterprise'],
});

export const organizationUserExists = async (organizationId: string, query: IOrganizationUserExistsRo) =>
  apiClient.get<IOrganizationUserExistsVo>(urlBuilder(ORGANIZATION_USER_EXISTS, { organizationId }), { params: query });
