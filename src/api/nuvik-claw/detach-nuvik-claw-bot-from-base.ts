import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type INuvikClawSuccessVo, nuvikClawSuccessVoSchema } from './bot';
import { botParamsSchema } from './bot-params';

export const DETACH_NUVIK_CLAW_BOT_FROM_BASE = '/space/{spaceId}/claw/{botId}/bases/{baseId}';

export const detachNuvikClawBotFromBaseRoute = registerRoute({
  method: 'delete',
  path: DETACH_NUVIK_CLAW_BOT_FROM_BASE,
  description: "Revoke a bot's access to a project",
  request: { params: botParamsSchema.extend({ baseId: z.string() }) },
  responses: { 200: jsonResponse('The bot was detached from the project', nuvikClawSuccessVoSchema) },
  tags: ['nuvikclaw'],
});

export const detachNuvikClawBotFromBase = async (spaceId: string, botId: string, baseId: string) =>
  apiClient.delete<INuvikClawSuccessVo>(urlBuilder(DETACH_NUVIK_CLAW_BOT_FROM_BASE, { spaceId, botId, baseId }));
