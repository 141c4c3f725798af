import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';

export const GET_NUVIK_CLAW_PRESET_AVATARS = '/space/{spaceId}/claw/preset-avatars';

export const nuvikClawPresetAvatarSchema = z.object({ id: z.string(), url: z.string() });

export const getNuvikClawPresetAvatarsVoSchema = z.object({ avatars: z.array(nuvikClawPresetAvatarSchema) });
export type IGetNuvikClawPresetAvatarsVo = z.infer<typeof getNuvikClawPresetAvatarsVoSchema>;

export const getNuvikClawPresetAvatarsRoute = registerRoute({
  method: 'get',
  path: GET_NUVIK_CLAW_PRESET_AVATARS,
  description: 'List preset avatars available for bots',
  request: { params: spaceParamsSchema },
  responses: {
    200: jsonResponse('Preset avatars (id for selection, url for display)', getNuvikClawPresetAvatarsVoSchema),
  },
  tags: ['nuvikclaw'],
});

export const getNuvikClawPresetAvatars = async (spaceId: string) =>
  apiClient.get<IGetNuvikClawPresetAvatarsVo>(urlBuilder(GET_NUVIK_CLAW_PRESET_AVATARS, { spaceId }));
