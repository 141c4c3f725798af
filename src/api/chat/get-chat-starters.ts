import type { AxiosRequestConfig } from 'axios';
import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_CHAT_STARTERS = '/base/{baseId}/chat/starters';

/** The tabs of the new-chat screen for which there are starter cards. */
export const CHAT_STARTER_SURFACES = ['all', 'app', 'routine'] as const;
export const chatStarterSurfaceSchema = z.enum(CHAT_STARTER_SURFACES);
export type IChatStarterSurface = z.infer<typeof chatStarterSurfaceSchema>;

export const CHAT_STARTER_CARD_COUNT = 3;

/** The reason for missing cards while a model is still writing them. */
export const CHAT_STARTERS_WRITING = 'writing';

export const getChatStartersRoSchema = z.object({ surface: chatStarterSurfaceSchema });
export type IGetChatStartersRo = z.infer<typeof getChatStartersRoSchema>;

export const chatStarterCardSchema = z.object({
  kind: z.enum(['pull', 'automation', 'app', 'routine']),
  title: z.string(),
  subtitle: z.string(),
  prompt: z.string().meta({ description: 'What a tap on the card puts into the composer' }),
});
export type IChatStarterCard = z.infer<typeof chatStarterCardSchema>;

export const getChatStartersVoSchema = z.object({
  cards: z.array(chatStarterCardSchema),
  source: z.enum(['model', 'fallback']),
  degradedReason: z
    .string()
    .optional()
    .meta({ description: `Why there is no full deck; "${CHAT_STARTERS_WRITING}" while it is being written` }),
});
export type IGetChatStartersVo = z.infer<typeof getChatStartersVoSchema>;

export const GetChatStartersRoute = registerRoute({
  method: 'get',
  path: GET_CHAT_STARTERS,
  description: 'Get the suggestion cards of a new chat',
  request: { params: z.object({ baseId: z.string() }), query: getChatStartersRoSchema },
  responses: { 200: jsonResponse('The deck, or an empty one', getChatStartersVoSchema) },
  tags: ['chat'],
});

export const getChatStarters = async (baseId: string, query: IGetChatStartersRo, config?: AxiosRequestConfig) =>
  apiClient.get<IGetChatStartersVo>(urlBuilder(GET_CHAT_STARTERS, { baseId }), { ...config, params: query });
