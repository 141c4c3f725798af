import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { imConfigSchema as recordImConfigSchema } from '../im-config';

export { imFeishuConfigSchema, imTelegramConfigSchema } from '../im-config';

export const SETTING_IM_CONFIG = 'imConfig';
export const GET_IM_SETTING = '/admin/setting/im';
export const UPDATE_IM_SETTING = GET_IM_SETTING;

export const imSlackConfigSchema = z.object({
  clientId: z.string(),
  clientSecret: z.string(),
  signingSecret: z.string(),
  botName: z.string().optional(),
});

/**
 * The bots of the instance on all chat platforms. The settings record lacks the one on Slack: who writes the bots back
 * from that record loses it.
 */
export const imConfigSchema = recordImConfigSchema.extend({ slack: imSlackConfigSchema.nullish() });
/** This holds the secrets of the bots: keep it out of stored caches. */
export type IImConfig = z.infer<typeof imConfigSchema>;

export const GetImSettingRoute = registerRoute({
  method: 'get',
  path: GET_IM_SETTING,
  description: 'Get the IM integration configuration',
  request: {},
  responses: { 200: jsonResponse('Returns the IM integration configuration.', imConfigSchema.nullable()) },
  tags: ['admin'],
});

export const getImSetting = async () => apiClient.get<IImConfig | null>(GET_IM_SETTING);

export const UpdateImSettingRoute = registerRoute({
  method: 'patch',
  path: UPDATE_IM_SETTING,
  description: 'Update the IM integration configuration',
  request: { body: jsonBody(imConfigSchema) },
  responses: { 200: { description: 'Update IM configuration successfully.' } },
  tags: ['admin'],
});

export const updateImSetting = async (body: IImConfig) => apiClient.patch<void>(UPDATE_IM_SETTING, body);
