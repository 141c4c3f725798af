import { z } from 'zod';

import { apiClient } from '../api-client';
import { filePartSchema } from '../file-part';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { botParamsSchema } from './bot-params';

export const UPLOAD_NUVIK_CLAW_BOT_AVATAR = '/space/{spaceId}/claw/{botId}/avatar';

export const uploadNuvikClawBotAvatarRoSchema = z.object({ file: filePartSchema });

export const uploadNuvikClawBotAvatarVoSchema = z.object({ avatar: z.string().meta({ description: 'Its address' }) });
export type IUploadNuvikClawBotAvatarVo = z.infer<typeof uploadNuvikClawBotAvatarVoSchema>;

export const uploadNuvikClawBotAvatarRoute = registerRoute({
  method: 'post',
  path: UPLOAD_NUVIK_CLAW_BOT_AVATAR,
  description: 'Upload a custom avatar for a bot',
  request: {
    params: botParamsSchema,
    body: { content: { 'multipart/form-data': { schema: uploadNuvikClawBotAvatarRoSchema } } },
  },
  responses: { 201: jsonResponse('The new avatar URL', uploadNuvikClawBotAvatarVoSchema) },
  tags: ['nuvikclaw'],
});

export async function uploadNuvikClawBotAvatar(spaceId: string, botId: string, file: Blob) {
  const form = new FormData();
  form.append('file', file);
  return apiClient.post<IUploadNuvikClawBotAvatarVo>(
    urlBuilder(UPLOAD_NUVIK_CLAW_BOT_AVATAR, { spaceId, botId }),
    form,
    { headers: { 'Content-Type': 'multipart/form-data' } },
  );
}
