import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const COPY_BASE_SHARE = '/share/{shareId}/base/copy';

export const copyBaseShareRoSchema = z.object({
  spaceId: z.string().meta({ description: 'The target space ID to copy the project to' }),
  name: z.string().optional().meta({ description: 'The name of the copied project' }),
  withRecords: z.boolean().default(true).meta({ description: 'Whether to copy records' }),
  baseId: z.string().optional().meta({
    description:
      'The target project ID to copy into. If provided, tables will be added to the existing project instead of creating a new one.',
  }),
});
export type ICopyBaseShareRo = z.input<typeof copyBaseShareRoSchema>;

export const copyBaseShareVoSchema = z.object({ id: z.string(), name: z.string(), spaceId: z.string() });
export type ICopyBaseShareVo = z.infer<typeof copyBaseShareVoSchema>;

export const copyBaseShareRoute = registerRoute({
  method: 'post',
  path: COPY_BASE_SHARE,
  title: 'Copy shared project',
  description: 'Copy a shared project to the target space.',
  request: { params: z.object({ shareId: z.string() }), body: jsonBody(copyBaseShareRoSchema) },
  responses: { 200: jsonResponse('Returns the copied project', copyBaseShareVoSchema) },
  tags: ['base-share'],
});

export const copyBaseShare = async (shareId: string, body: ICopyBaseShareRo) =>
  apiClient.post<ICopyBaseShareVo>(urlBuilder(COPY_BASE_SHARE, { shareId }), body);
