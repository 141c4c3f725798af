import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { botParamsSchema } from './bot-params';

export const GET_NUVIK_CLAW_IM_LINK_STATUS = '/space/{spaceId}/claw/{botId}/im-link/status';

export const getNuvikClawImLinkStatusRoSchema = z.object({ token: z.string() });

export const getNuvikClawImLinkStatusVoSchema = z.object({ status: z.enum(['pending', 'confirmed', 'expired']) });
export type IGetNuvikClawImLinkStatusVo = z.infer<typeof getNuvikClawImLinkStatusVoSchema>;

export const getNuvikClawImLinkStatusRoute = registerRoute({
  method: 'get',
  path: GET_NUVIK_CLAW_IM_LINK_STATUS,
  description: 'Get the status of an IM link token',
  request: { params: botParamsSchema, query: getNuvikClawImLinkStatusRoSchema },
  responses: { 200: jsonResponse('The link token status', getNuvikClawImLinkStatusVoSchema) },
  tags: ['nuvikclaw'],
});

export const getNuvikClawImLinkStatus = async (spaceId: string, botId: string, token: string) =>
  apiClient.get<IGetNuvikClawImLinkStatusVo>(urlBuilder(GET_NUVIK_CLAW_IM_LINK_STATUS, { spaceId, botId }), {
    params: { token },
  });
