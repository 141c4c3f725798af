import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { botParamsSchema } from './bot-params';

export const SELECT_NUVIK_CLAW_BOT_AVATAR = '/space/{spaceId}/claw/{botId}/avatar';

export const selectNuvikClawBotAvatarRoSchema = z.object({
  avatarId: z.string().min(1).meta({ description: 'One of the preset avatars' }),
});
export type ISelectNuvikClawBotAvatarRo = z.infer<typeof selectNuvikClawBotAvatarRoSchema>;

export const selectNuvikClawBotAvatarVoSchema = z.object({ avatar: z.string().meta({ description: 'Its address' }) });
export type ISelectNuvikClawBotAvatarVo = z.infer<typeof selectNuvikClawBotAvatarVoSchema>;

export const selectNuvikClawBotAvatarRoute = registerRoute({
  method: 'patch',
  path: SELECT_NUVIK_CLAW_BOT_AVATAR,
  description: 'Select a preset avatar for a bot',
  request: { params: botParamsSchema, body: jsonBody(selectNuvikClawBotAvatarRoSchema) },
  responses: { 200: jsonResponse('The newly-selected avatar URL', selectNuvikClawBotAvatarVoSchema) },
  tags: ['nuvikclaw'],
});

export const selectNuvikClawBotAvatar = async (spaceId: string, botId: string, body: ISelectNuvikClawBotAvatarRo) =>
  apiClient.patch<ISelectNuvikClawBotAvatarVo>(urlBuilder(SELECT_NUVIK_CLAW_BOT_AVATAR, { spaceId, botId }), body);
