import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { zipResponse } from '../zip-response';

export const DOWNLOAD_SKILL = '/skill/{id}/download';

export const downloadSkillRoSchema = z.object({
  baseId: z
    .string()
    .optional()
    .meta({ description: 'A base that the caller can read and through which a skill of its space is reached' }),
});
export type IDownloadSkillRo = z.infer<typeof downloadSkillRoSchema>;

export const DownloadSkillRoute = registerRoute({
  method: 'get',
  path: DOWNLOAD_SKILL,
  description: 'Download a skill as a ZIP archive',
  request: { params: z.object({ id: z.string() }), query: downloadSkillRoSchema },
  responses: { 200: zipResponse('The archive') },
  tags: ['skill'],
});

export const downloadSkill = async (id: string, query?: IDownloadSkillRo) =>
  apiClient.get<Blob>(urlBuilder(DOWNLOAD_SKILL, { id }), { params: query, responseType: 'blob' });
