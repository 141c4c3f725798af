import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseShareParamsSchema, baseShareVoSchema, type IBaseShareVo } from './base-share';

export const REFRESH_BASE_SHARE = '/base/{baseId}/share/{shareId}/refresh';

export const RefreshBaseShareRoute = registerRoute({
  method: 'post',
  path: REFRESH_BASE_SHARE,
  title: 'Refresh project share link',
  description: 'Generate a new ID for a project share link.',
  request: { params: baseShareParamsSchema },
  responses: { 200: jsonResponse('Returns the refreshed project share', baseShareVoSchema) },
  tags: ['base-share'],
});

export const refreshBaseShare = async (baseId: string, shareId: string) =>
  apiClient.post<IBaseShareVo>(urlBuilder(REFRESH_BASE_SHARE, { baseId, shareId }));
