import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const SETTING_APP_AI_KEY_INJECTION = 'appAiKeyInjection';
export const GET_APP_AI_KEY_INJECTION_SETTING = '/admin/setting/app-ai-key-injection';
export const UPDATE_APP_AI_KEY_INJECTION_SETTING = GET_APP_AI_KEY_INJECTION_SETTING;

/** Whether published apps may use the platform's own AI key. */
export const appAiKeyInjectionSettingSchema = z.object({ enabled: z.boolean() });
export type IAppAiKeyInjectionSetting = z.infer<typeof appAiKeyInjectionSettingSchema>;

/** Apps may use the key unless somebody has switched that off. */
export const resolveAppAiKeyInjectionEnabled = (setting?: Partial<IAppAiKeyInjectionSetting> | null) =>
  setting?.enabled !== false;

export const GetAppAiKeyInjectionSettingRoute = registerRoute({
  method: 'get',
  path: GET_APP_AI_KEY_INJECTION_SETTING,
  description: 'Get the platform AI key injection setting',
  request: {},
  responses: {
    200: jsonResponse(
      'Returns the resolved setting (defaults to enabled when never configured).',
      appAiKeyInjectionSettingSchema,
    ),
  },
  tags: ['admin'],
});

export const getAppAiKeyInjectionSetting = async () =>
  apiClient.get<IAppAiKeyInjectionSetting>(GET_APP_AI_KEY_INJECTION_SETTING);

export const UpdateAppAiKeyInjectionSettingRoute = registerRoute({
  method: 'patch',
  path: UPDATE_APP_AI_KEY_INJECTION_SETTING,
  description: 'Update the platform AI key injection setting',
  request: { body: jsonBody(appAiKeyInjectionSettingSchema) },
  responses: { 200: { description: 'Update the platform AI key injection setting successfully.' } },
  tags: ['admin'],
});

export const updateAppAiKeyInjectionSetting = async (body: IAppAiKeyInjectionSetting) =>
  apiClient.patch<void>(UPDATE_APP_AI_KEY_INJECTION_SETTING, body);
