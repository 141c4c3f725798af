import { z } from 'zod';

import { webUrlSchema } from '../web-url';

export enum AnnouncementForm {
  Banner = 'banner',
  Toast = 'toast',
  Modal = 'modal',
  SidebarCard = 'sidebar-card',
}
export const announcementFormSchema = z.enum(AnnouncementForm);

export enum AnnouncementLevel {
  Info = 'info',
  Warning = 'warning',
  Critical = 'critical',
  Success = 'success',
}
export const announcementLevelSchema = z.enum(AnnouncementLevel);

export enum AnnouncementAudienceType {
  All = 'all',
  Space = 'space',
  User = 'user',
}
export const announcementAudienceTypeSchema = z.enum(AnnouncementAudienceType);

export enum AnnouncementStatus {
  Scheduled = 'scheduled',
  Active = 'active',
  Expired = 'expired',
  Withdrawn = 'withdrawn',
}
export const announcementStatusSchema = z.enum(AnnouncementStatus);

/** The greatest length of a text in one language. */
export const ANNOUNCEMENT_TEXT_MAX_LENGTH = 5000;
/** The greatest number of spaces or users to which an announcement can be addressed. */
export const ANNOUNCEMENT_AUDIENCE_MAX = 100;

/** A reader whose own language is missing gets the text in the first of these languages that is there. */
export const ANNOUNCEMENT_LANGUAGES = [
  { key: 'en', nativeName: 'English', promptName: 'English' },
  { key: 'zh', nativeName: '中文', promptName: 'Simplified Chinese' },
  { key: 'it', nativeName: 'Italiano', promptName: 'Italian' },
  { key: 'fr', nativeName: 'Français', promptName: 'French' },
  { key: 'de', nativeName: 'Deutsch', promptName: 'German' },
  { key: 'ja', nativeName: '日本語', promptName: 'Japanese' },
  { key: 'ru', nativeName: 'Русский', promptName: 'Russian' },
  { key: 'uk', nativeName: 'Українська', promptName: 'Ukrainian' },
  { key: 'tr', nativeName: 'Türkçe', promptName: 'Turkish' },
  { key: 'es', nativeName: 'Español (Latinoamérica)', promptName: 'Latin American Spanish' },
  { key: 'ar', nativeName: 'العربية', promptName: 'Modern Standard Arabic' },
  { key: 'he', nativeName: 'עברית', promptName: 'Modern Hebrew' },
] as const;
export const announcementLanguageSchema = z.enum(ANNOUNCEMENT_LANGUAGES.map(({ key }) => key));
export type IAnnouncementLanguage = z.infer<typeof announcementLanguageSchema>;

export const localizedTextSchema = z
  .partialRecord(announcementLanguageSchema, z.string().max(ANNOUNCEMENT_TEXT_MAX_LENGTH))
  .refine((texts) => Object.values(texts).some((text) => text?.trim()), {
    message: 'At least one language must be provided',
  })
  .meta({ example: { en: 'Hello' } });
export type ILocalizedText = z.infer<typeof localizedTextSchema>;

const audienceIdsSchema = z.array(z.string()).min(1).max(ANNOUNCEMENT_AUDIENCE_MAX);

export const announcementAudienceSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal(AnnouncementAudienceType.All) }),
  z.object({ type: z.literal(AnnouncementAudienceType.Space), ids: audienceIdsSchema }),
  z.object({ type: z.literal(AnnouncementAudienceType.User), ids: audienceIdsSchema }),
]);
export type IAnnouncementAudience = z.infer<typeof announcementAudienceSchema>;

export const announcementOptionsSchema = z.object({
  action: z.object({ label: localizedTextSchema.optional(), url: webUrlSchema }).optional(),
});
export type IAnnouncementOptions = z.infer<typeof announcementOptionsSchema>;

/** An announcement in the form that its readers get. */
export const announcementVoSchema = z.object({
  id: z.string(),
  form: announcementFormSchema,
  level: announcementLevelSchema,
  title: localizedTextSchema,
  message: localizedTextSchema,
  options: announcementOptionsSchema.nullable(),
  startTime: z.string(),
  endTime: z.string(),
});
export type IAnnouncementVo = z.infer<typeof announcementVoSchema>;
