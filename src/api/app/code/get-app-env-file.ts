import { z } from 'zod';

import { apiClient } from '../../api-client';
import { urlBuilder } from '../../url';

export const GET_APP_ENV_FILE = '/base/{baseId}/app/{appId}/env-file';

export const appEnvFileVoSchema = z.object({ content: z.string() });
export type IAppEnvFileVo = z.infer<typeof appEnvFileVoSchema>;

export const getAppEnvFile = async (baseId: string, appId: string) =>
  apiClient.get<IAppEnvFileVo>(urlBuilder(GET_APP_ENV_FILE, { baseId, appId }));
