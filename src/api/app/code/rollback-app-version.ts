import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const ROLLBACK_APP_VERSION = '/base/{baseId}/app/{appId}/rollback';

export const rollbackAppVersionRoSchema = z.object({
  version: z.number().meta({ description: 'The version to return to' }),
});
export type IRollbackAppVersionRo = z.infer<typeof rollbackAppVersionRoSchema>;

export const rollbackAppVersionVoSchema = z.object({
  version: z.number().meta({ description: 'The version that the app has now' }),
  rolledBackFrom: z.number(),
  token: z.string(),
  previewUrl: z.string().optional(),
});
export type IRollbackAppVersionVo = z.infer<typeof rollbackAppVersionVoSchema>;

export const rollbackAppVersion = async (baseId: string, appId: string, body: IRollbackAppVersionRo) =>
  apiClient.post<IRollbackAppVersionVo>(urlBuilder(ROLLBACK_APP_VERSION, { baseId, appId }), body);
