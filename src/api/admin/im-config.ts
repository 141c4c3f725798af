import { z } from 'zod';

export const imTelegramConfigSchema = z.object({ botToken: z.string(), botUsername: z.string() });

export const imFeishuConfigSchema = z.object({
  appId: z.string(),
  appSecret: z.string(),
  botName: z.string().optional(),
});

/** The bots of the instance on chat platforms, without the one on Slack, which the settings record does not hold. */
export const imConfigSchema = z.object({
  telegram: imTelegramConfigSchema.nullish(),
  feishu: imFeishuConfigSchema.nullish(),
});
