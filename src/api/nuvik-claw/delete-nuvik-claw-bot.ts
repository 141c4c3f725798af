import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type INuvikClawSuccessVo, nuvikClawSuccessVoSchema } from './bot';
import { botParamsSchema } from './bot-params';

export const DELETE_NUVIK_CLAW_BOT = '/space/{spaceId}/claw/{botId}';

export const deleteNuvikClawBotRoute = registerRoute({
  method: 'delete',
  path: DELETE_NUVIK_CLAW_BOT,
  description: 'Delete a bot',
  request: { params: botParamsSchema },
  responses: { 200: jsonResponse('The bot was deleted', nuvikClawSuccessVoSchema) },
  tags: ['nuvikclaw'],
});

export const deleteNuvikClawBot = async (spaceId: string, botId: string) =>
  apiClient.delete<INuvikClawSuccessVo>(urlBuilder(DELETE_NUVIK_CLAW_BOT, { spaceId, botId }));
