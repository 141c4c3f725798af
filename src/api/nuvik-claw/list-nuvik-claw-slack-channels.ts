import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { botParamsSchema } from './bot-params';

export const LIST_NUVIK_CLAW_SLACK_CHANNELS = '/space/{spaceId}/claw/{botId}/slack/channels';

export const nuvikClawSlackChannelVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  isPrivate: z.boolean(),
  botJoined: z.boolean(),
  boundBotId: z.string().nullable().meta({ description: 'The bot that the channel is linked to' }),
});

export const listNuvikClawSlackChannelsVoSchema = z.object({
  needsConnect: z.boolean().meta({ description: 'The user has to connect Slack first' }),
  channels: z.array(nuvikClawSlackChannelVoSchema),
  error: z.string().optional().meta({ description: 'Why the channels could not be read' }),
});
export type IListNuvikClawSlackChannelsVo = z.infer<typeof listNuvikClawSlackChannelsVoSchema>;

export const listNuvikClawSlackChannelsRoute = registerRoute({
  method: 'get',
  path: LIST_NUVIK_CLAW_SLACK_CHANNELS,
  description: 'List Slack channels visible to the user with bot-join and binding status',
  request: { params: botParamsSchema },
  responses: { 200: jsonResponse('Slack channels with join/binding status', listNuvikClawSlackChannelsVoSchema) },
  tags: ['nuvikclaw'],
});

export const listNuvikClawSlackChannels = async (spaceId: string, botId: string) =>
  apiClient.get<IListNuvikClawSlackChannelsVo>(urlBuilder(LIST_NUVIK_CLAW_SLACK_CHANNELS, { spaceId, botId }));
