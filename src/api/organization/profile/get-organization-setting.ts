import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';
import { getOrganizationSpaceVoSchema } from './get-organization-space';
import { autoSpaceTypeSchema, departmentScopeSchema } from './setting-options';

export const GET_ORGANIZATION_SETTING = '/organization/{organizationId}/setting';

export const getOrganizationSettingVoSchema = z.object({
  departmentScope: departmentScopeSchema,
  autoSpace: z
    .object({ type: autoSpaceTypeSchema, spaces: z.array(getOrganizationSpaceVoSchema).optional() })
    .optional(),
});
export type IGetOrganizationSettingVo = z.infer<typeof getOrganizationSettingVoSchema>;

export const getOrganizationSettingRoute = registerRoute({
  method: 'get',
  path: GET_ORGANIZATION_SETTING,
  description: 'Get organization setting',
  request: { params: organizationParamsSchema },
  responses: { 200: { description: 'Get organization setting' } },
  tags: ['organization', 'enterprise'],
});

export const getOrganizationSetting = async (organizationId: string) =>
  apiClient.get<IGetOrganizationSettingVo>(urlBuilder(GET_ORGANIZATION_SETTING, { organizationId }));
