import { z } from 'zod';

import { apiClient } from '../api-client';
import { mailTransportConfigSchema } from '../mail-sender/mail-transport';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { SettingKey } from './setting-key';

export const SET_SETTING_MAIL_TRANSPORT_CONFIG = '/admin/setting/set-mail-transport-config';

export const setSettingMailTransportConfigRoSchema = z.object({
  name: z.union([
    z.literal(SettingKey.NOTIFY_MAIL_TRANSPORT_CONFIG),
    z.literal(SettingKey.AUTOMATION_MAIL_TRANSPORT_CONFIG),
  ]),
  transportConfig: mailTransportConfigSchema,
});
export type ISetSettingMailTransportConfigRo = z.infer<typeof setSettingMailTransportConfigRoSchema>;

export const setSettingMailTransportConfigVoSchema = setSettingMailTransportConfigRoSchema;
export type ISetSettingMailTransportConfigVo = z.infer<typeof setSettingMailTransportConfigVoSchema>;

export const SetSettingMailTransportConfigRoute = registerRoute({
  method: 'put',
  path: SET_SETTING_MAIL_TRANSPORT_CONFIG,
  description: 'Set mail transporter',
  request: { body: jsonBody(setSettingMailTransportConfigRoSchema) },
  responses: { 200: jsonResponse('Set mail transporter successfully.', setSettingMailTransportConfigVoSchema) },
  tags: ['admin', 'setting'],
});

export const setSettingMailTransportConfig = async (body: ISetSettingMailTransportConfigRo) =>
  apiClient.put<ISetSettingMailTransportConfigVo>(SET_SETTING_MAIL_TRANSPORT_CONFIG, body);
