import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { getNuvikClawBotBasesVoSchema, type IGetNuvikClawBotBasesVo, nuvikClawBaseRoleSchema } from './accessible-base';
import { botParamsSchema } from './bot-params';

export const ADD_NUVIK_CLAW_BOT_TO_BASE = '/space/{spaceId}/claw/{botId}/bases';

export const addNuvikClawBotToBaseRoSchema = nuvikClawBaseRoleSchema;
export type IAddNuvikClawBotToBaseRo = z.infer<typeof addNuvikClawBotToBaseRoSchema>;

export const addNuvikClawBotToBaseRoute = registerRoute({
  method: 'post',
  path: ADD_NUVIK_CLAW_BOT_TO_BASE,
  description: 'Grant a bot access to a project (or update its role there)',
  request: { params: botParamsSchema, body: jsonBody(addNuvikClawBotToBaseRoSchema) },
  responses: { 201: jsonResponse('Updated list of projects the bot can access', getNuvikClawBotBasesVoSchema) },
  tags: ['nuvikclaw'],
});

export const addNuvikClawBotToBase = async (spaceId: string, botId: string, body: IAddNuvikClawBotToBaseRo) =>
  apiClient.post<IGetNuvikClawBotBasesVo>(urlBuilder(ADD_NUVIK_CLAW_BOT_TO_BASE, { spaceId, botId }), body);
