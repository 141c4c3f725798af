import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';
import { nuvikClawBaseRoleSchema } from './accessible-base';
import { type INuvikClawBotVo, nuvikClawBotVoSchema } from './bot';
import { nuvikClawBotDescriptionSchema, nuvikClawBotNameSchema } from './bot-text';

export const CREATE_NUVIK_CLAW_BOT = '/space/{spaceId}/claw';

export const createNuvikClawBotRoSchema = z.object({
  name: nuvikClawBotNameSchema.optional(),
  description: nuvikClawBotDescriptionSchema.optional(),
  bases: z.array(nuvikClawBaseRoleSchema).optional().meta({ description: 'The bases that the bot gets access to' }),
});
export type ICreateNuvikClawBotRo = z.infer<typeof createNuvikClawBotRoSchema>;

export const createNuvikClawBotRoute = registerRoute({
  method: 'post',
  path: CREATE_NUVIK_CLAW_BOT,
  description: 'Create a bot in a space',
  request: { params: spaceParamsSchema, body: jsonBody(createNuvikClawBotRoSchema) },
  responses: { 201: jsonResponse('The created bot', nuvikClawBotVoSchema) },
  tags: ['nuvikclaw'],
});

export const createNuvikClawBot = async (spaceId: string, body: ICreateNuvikClawBotRo) =>
  apiClient.post<INuvikClawBotVo>(urlBuilder(CREATE_NUVIK_CLAW_BOT, { spaceId }), body);
