/** The messengers through which a space bot talks. */
export enum ImPlatform {
  Telegram = 'telegram',
  Feishu = 'feishu',
  Slack = 'slack',
}

/** How long one message may be. */
export const PLATFORM_MESSAGE_LIMITS: Record<ImPlatform, number> = {
  [ImPlatform.Telegram]: 4096,
  [ImPlatform.Feishu]: 30_000,
  [ImPlatform.Slack]: 40_000,
};
