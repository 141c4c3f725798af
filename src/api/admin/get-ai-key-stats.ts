import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const AI_KEY_STATS = '/admin/setting/ai-key-stats';

const keyStatsSchema = z.object({
  index: z.number(),
  fingerprint: z.string().meta({ description: 'Tells the key without giving it away' }),
  totalRequests: z.number(),
  totalFailures: z.number(),
  activeRequests: z.number(),
  lastUsedAt: z.number().nullable(),
  isActive: z.boolean(),
  lastError: z.string().nullable(),
});

const keyGroupStatsSchema = z.object({
  keys: z.array(keyStatsSchema),
  totalSlots: z.number().meta({ description: 'How many requests the keys may serve at a time' }),
  activeSlots: z.number(),
  waitingCount: z.number(),
});

export const aiKeyStatsVoSchema = z.object({ groups: z.record(z.string(), keyGroupStatsSchema) });
export type IAiKeyStatsVo = z.infer<typeof aiKeyStatsVoSchema>;

export const AiKeyStatsRoute = registerRoute({
  method: 'get',
  path: AI_KEY_STATS,
  description: 'Get per-key usage statistics for AI Gateway API keys',
  responses: { 200: jsonResponse('Key statistics by group', aiKeyStatsVoSchema) },
  tags: ['admin', 'setting'],
});

export const getAiKeyStats = async () => (await apiClient.get<IAiKeyStatsVo>(AI_KEY_STATS)).data;
