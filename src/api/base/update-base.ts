import { z } from 'zod';

import { apiClient } from '../api-client';
import { emojiSchema } from '../emoji';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';
import { createBaseRoSchema } from './create-base';

export const UPDATE_BASE = '/base/{baseId}';

export const updateBaseRoSchema = createBaseRoSchema.omit({ spaceId: true }).extend({ icon: z.string().nullish() });
export type IUpdateBaseRo = z.infer<typeof updateBaseRoSchema>;

export const updateBaseVoSchema = z.object({
  spaceId: z.string(),
  name: z.string(),
  icon: emojiSchema.nullish(),
});
export type IUpdateBaseVo = z.infer<typeof updateBaseVoSchema>;

export const UpdateBaseRoute = registerRoute({
  method: 'patch',
  path: UPDATE_BASE,
  title: 'Patch project',
  sidebarTitle: 'Update project',
  description: 'Change the name or the icon of a project.',
  request: { params: baseParamsSchema, body: jsonBody(updateBaseRoSchema) },
  responses: { 200: jsonResponse('The project as it is now', updateBaseVoSchema) },
  tags: ['base'],
});

export const updateBase = async ({ baseId, updateBaseRo }: { baseId: string; updateBaseRo: IUpdateBaseRo }) =>
  apiClient.patch<IUpdateBaseVo>(urlBuilder(UPDATE_BASE, { baseId }), updateBaseRo);
