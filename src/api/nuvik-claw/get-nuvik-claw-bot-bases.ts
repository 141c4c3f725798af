import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { getNuvikClawBotBasesVoSchema, type IGetNuvikClawBotBasesVo } from './accessible-base';
import { botParamsSchema } from './bot-params';

export const GET_NUVIK_CLAW_BOT_BASES = '/space/{spaceId}/claw/{botId}/bases';

export const getNuvikClawBotBasesRoute = registerRoute({
  method: 'get',
  path: GET_NUVIK_CLAW_BOT_BASES,
  description: 'List projects a bot can access',
  request: { params: botParamsSchema },
  responses: { 200: jsonResponse('Projects the bot can access', getNuvikClawBotBasesVoSchema) },
  tags: ['nuvikclaw'],
});

export const getNuvikClawBotBases = async (spaceId: string, botId: string) =>
  apiClient.get<IGetNuvikClawBotBasesVo>(urlBuilder(GET_NUVIK_CLAW_BOT_BASES, { spaceId, botId }));
