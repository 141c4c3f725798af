import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { organizationParamsSchema } from '../organization-params';
import { autoSpaceTypeSchema } from './setting-options';

export const UPDATE_AUTO_SPACE = '/organization/{organizationId}/update-auto-space';

export const updateAutoSpaceRoSchema = z.object({
  autoSpaceType: autoSpaceTypeSchema,
  autoSpaceIds: z.array(z.string()).optional(),
});
export type IUpdateAutoSpaceRo = z.input<typeof updateAutoSpaceRoSchema>;

export const updateAutoSpaceVoSchema = updateAutoSpaceRoSchema;
export type IUpdateAutoSpaceVo = z.infer<typeof updateAutoSpaceVoSchema>;

export const updateAutoSpaceRoute = registerRoute({
  method: 'put',
  path: UPDATE_AUTO_SPACE,
  description: 'Update auto space',
  request: { params: organizationParamsSchema, body: jsonBody(updateAutoSpaceRoSchema) },
  responses: { 200: jsonResponse('Update auto space', updateAutoSpaceVoSchema) },
  tags: ['organization', 'enterprise'],
});

export const updateAutoSpace = async (organizationId: string, body: IUpdateAutoSpaceRo) =>
  apiClient.put<IUpdateAutoSpaceVo>(urlBuilder(UPDATE_AUTO_SPACE, { organizationId }), body);
