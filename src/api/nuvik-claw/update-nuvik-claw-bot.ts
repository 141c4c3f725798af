import { z } from 'zod';

import { effortLevelSchema } from '../ai/effort-level';
import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type INuvikClawBotVo, nuvikClawBotVoSchema } from './bot';
import { botParamsSchema } from './bot-params';
import { nuvikClawBotDescriptionSchema, nuvikClawBotNameSchema } from './bot-text';

export const UPDATE_NUVIK_CLAW_BOT = '/space/{spaceId}/claw/{botId}';

export const updateNuvikClawBotRoSchema = z.object({
  name: nuvikClawBotNameSchema.optional(),
  description: nuvikClawBotDescriptionSchema.optional(),
  model: z.string().optional(),
  effort: effortLevelSchema.optional(),
});
export type IUpdateNuvikClawBotRo = z.infer<typeof updateNuvikClawBotRoSchema>;

export const updateNuvikClawBotRoute = registerRoute({
  method: 'patch',
  path: UPDATE_NUVIK_CLAW_BOT,
  description: 'Update a bot',
  request: { params: botParamsSchema, body: jsonBody(updateNuvikClawBotRoSchema) },
  responses: { 200: jsonResponse('The updated bot', nuvikClawBotVoSchema) },
  tags: ['nuvikclaw'],
});

export const updateNuvikClawBot = async (spaceId: string, botId: string, body: IUpdateNuvikClawBotRo) =>
  apiClient.patch<INuvikClawBotVo>(urlBuilder(UPDATE_NUVIK_CLAW_BOT, { spaceId, botId }), body);
