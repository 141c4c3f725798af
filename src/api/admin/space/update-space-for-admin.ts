import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const UPDATE_SPACE_FOR_ADMIN = '/admin/space/{spaceId}';

export const updateSpaceForAdminRoSchema = z.object({ name: z.string().optional(), autoJoin: z.boolean().optional() });
export type IUpdateSpaceForAdminRo = z.input<typeof updateSpaceForAdminRoSchema>;

export const UpdateSpaceForAdminRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SPACE_FOR_ADMIN,
  description: 'update enterprise space information',
  request: { params: spaceParamsSchema, body: jsonBody(updateSpaceForAdminRoSchema) },
  responses: { 200: { description: 'update enterprise space information' } },
  tags: ['admin'],
});

export const updateSpaceForAdmin = async (spaceId: string, body: IUpdateSpaceForAdminRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_SPACE_FOR_ADMIN, { spaceId }), body);
