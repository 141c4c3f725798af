import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const GET_APP_VERSIONS = '/base/{baseId}/app/{appId}/versions';

export const appVersionVoSchema = z.object({
  version: z.number(),
  description: z.string().nullable(),
  createdTime: z.string(),
  createdBy: z.string(),
  token: z.string(),
});
export type IAppVersionVo = z.infer<typeof appVersionVoSchema>;

export const getAppVersionsVoSchema = z.array(appVersionVoSchema);
export type IGetAppVersionsVo = z.infer<typeof getAppVersionsVoSchema>;

export const getAppVersionHistory = async (baseId: string, appId: string) =>
  apiClient.get<IGetAppVersionsVo>(urlBuilder(GET_APP_VERSIONS, { baseId, appId }));
