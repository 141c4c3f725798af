import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { botParamsSchema } from './bot-params';

export const GET_NUVIK_CLAW_IM_LINK = '/space/{spaceId}/claw/{botId}/im-link';

export const nuvikClawImLinkBindingVoSchema = z.object({
  platform: z.string(),
  channelType: z.string(),
  externalId: z.string().meta({ description: "The platform's id of the channel or conversation" }),
  lastActiveAt: z.string(),
});

export const getNuvikClawImLinkVoSchema = nuvikClawImLinkBindingVoSchema.nullable();
export type IGetNuvikClawImLinkVo = z.infer<typeof getNuvikClawImLinkVoSchema>;

export const getNuvikClawImLinkRoute = registerRoute({
  method: 'get',
  path: GET_NUVIK_CLAW_IM_LINK,
  description: 'Get the current IM binding of a bot',
  request: { params: botParamsSchema },
  responses: { 200: jsonResponse('The IM binding, or null when the bot is not bound', getNuvikClawImLinkVoSchema) },
  tags: ['nuvikclaw'],
});

export const getNuvikClawImLink = async (spaceId: string, botId: string) =>
  apiClient.get<IGetNuvikClawImLinkVo>(urlBuilder(GET_NUVIK_CLAW_IM_LINK, { spaceId, botId }));
