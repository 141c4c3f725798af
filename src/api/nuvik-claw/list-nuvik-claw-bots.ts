import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { spaceParamsSchema } from '../space/space-params';
import { urlBuilder } from '../url';
import { nuvikClawBotVoSchema } from './bot';

export const LIST_NUVIK_CLAW_BOTS = '/space/{spaceId}/claw';

export const nuvikClawBotListScopeSchema = z.enum(['mine', 'all']);
export type NuvikClawBotListScope = z.infer<typeof nuvikClawBotListScopeSchema>;

export const listNuvikClawBotsRoSchema = z.object({ scope: nuvikClawBotListScopeSchema.optional() });

export const listNuvikClawBotsVoSchema = z.object({
  bots: z.array(nuvikClawBotVoSchema),
  isSpaceAdmin: z.boolean().meta({ description: 'The caller administers the space' }),
});
export type IListNuvikClawBotsVo = z.infer<typeof listNuvikClawBotsVoSchema>;

export const listNuvikClawBotsRoute = registerRoute({
  method: 'get',
  path: LIST_NUVIK_CLAW_BOTS,
  description: 'List bots in a space',
  request: { params: spaceParamsSchema, query: listNuvikClawBotsRoSchema },
  responses: { 200: jsonResponse('Bots visible to the caller for the requested scope', listNuvikClawBotsVoSchema) },
  tags: ['nuvikclaw'],
});

export const listNuvikClawBots = async (spaceId: string, scope?: NuvikClawBotListScope) =>
  apiClient.get<IListNuvikClawBotsVo>(urlBuilder(LIST_NUVIK_CLAW_BOTS, { spaceId }), { params: scope && { scope } });
