import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type INuvikClawSuccessVo, nuvikClawSuccessVoSchema } from './bot';
import { botParamsSchema } from './bot-params';

export const DELETE_NUVIK_CLAW_IM_LINK = '/space/{spaceId}/claw/{botId}/im-link';

export const deleteNuvikClawImLinkRoute = registerRoute({
  method: 'delete',
  path: DELETE_NUVIK_CLAW_IM_LINK,
  description: 'Unbind a bot from its IM channel',
  request: { params: botParamsSchema },
  responses: { 200: jsonResponse('The bot was unbound', nuvikClawSuccessVoSchema) },
  tags: ['nuvikclaw'],
});

export const deleteNuvikClawImLink = async (spaceId: string, botId: string) =>
  apiClient.delete<INuvikClawSuccessVo>(urlBuilder(DELETE_NUVIK_CLAW_IM_LINK, { spaceId, botId }));
