/** The messengers in which a space bot can talk. */
export enum ImPlatform {
  Telegram = 'telegram',
  Feishu = 'feishu',
  Slack = 'slack',
}

/** The greatest length of one message. */
export const PLATFORM_MESSAGE_LIMITS: Record<ImPlatform, number> = {
  [ImPlatform.Telegram]: 4096,
  [ImPlatform.Feishu]: 30_000,
  [ImPlatform.Slack]: 40_000,
};
