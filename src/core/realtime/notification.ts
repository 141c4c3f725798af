import { z } from 'zod';

import { IdPrefix } from '@/core/id';

export enum NotificationTypeEnum {
  System = 'system',
  CollaboratorCellTag = 'collaboratorCellTag',
  CollaboratorMultiRowTag = 'collaboratorMultiRowTag',
  Comment = 'comment',
  ExportBase = 'exportBase',
  AdminNotice = 'adminNotice',
  CollaboratorInvite = 'collaboratorInvite',
  OAuthApp = 'oauthApp',
}

export enum NotificationStatesEnum {
  Unread = 'unread',
  Read = 'read',
}

export enum NotificationSeverityEnum {
  Critical = 'critical',
  Warning = 'warning',
  Info = 'info',
}

export const systemIconSchema = z.object({ iconUrl: z.string() });

export const userIconSchema = z.object({
  userId: z.string(),
  userName: z.string(),
  userAvatarUrl: z.string().nullish(),
});

export const notificationIconSchema = z.union([systemIconSchema, userIconSchema]);
export type INotificationIcon = z.infer<typeof notificationIconSchema>;

export const notificationSchema = z.object({
  id: z.string().startsWith(IdPrefix.Notification),
  notifyIcon: notificationIconSchema,
  notifyType: z.enum(NotificationTypeEnum),
  url: z.string(),
  message: z.string(),
  messageI18n: z.string().nullish(),
  severity: z.enum(NotificationSeverityEnum),
  isRead: z.boolean(),
  createdTime: z.string(),
});
export type INotification = z.infer<typeof notificationSchema>;

/** A message on the notification channel of a user. */
export const notificationBufferSchema = z.object({
  notification: notificationSchema,
  unreadCount: z.int().min(0),
});
export type INotificationBuffer = z.infer<typeof notificationBufferSchema>;

/** The place in a table that a notification leads to. */
export const tableRecordUrlSchema = z.object({
  baseId: z.string().startsWith(IdPrefix.Base),
  tableId: z.string().startsWith(IdPrefix.Table),
  recordId: z.string().startsWith(IdPrefix.Record).optional(),
  commentId: z.string().startsWith(IdPrefix.Comment).optional(),
  downloadUrl: z.string().optional(),
});
export const notificationUrlSchema = tableRecordUrlSchema.optional();
export type INotificationUrl = z.infer<typeof notificationUrlSchema>;
