import { z } from 'zod';

export const imTelegramConfigSchema = z.object({ botToken: z.string(), botUsername: z.string() });

export const imFeishuConfigSchema = z.object({
  appId: z.string(),
  appSecret: z.string(),
  botName: z.string().optional(),
});

/** The instance's bots on chat platforms, as far as its settings record knows them. */
export const imConfigSchema = z.object({
  telegram: imTelegramConfigSchema.nullish(),
  feishu: imFeishuConfigSchema.nullish(),
});
