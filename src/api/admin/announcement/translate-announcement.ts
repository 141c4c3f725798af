import { z } from 'zod';

import {
  ANNOUNCEMENT_LANGUAGES,
  ANNOUNCEMENT_TEXT_MAX_LENGTH,
  announcementLanguageSchema,
} from '../../announcement/announcement';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const TRANSLATE_ANNOUNCEMENT = '/admin/announcement/translate';

const textToTranslateSchema = z
  .object({
    text: z.string().min(1).max(ANNOUNCEMENT_TEXT_MAX_LENGTH),
    targets: z.array(announcementLanguageSchema).min(1).max(ANNOUNCEMENT_LANGUAGES.length),
  })
  .optional();

export const translateAnnouncementRoSchema = z
  .object({
    sourceLanguage: announcementLanguageSchema,
    title: textToTranslateSchema,
    message: textToTranslateSchema,
    actionLabel: textToTranslateSchema,
  })
  .refine(({ title, message, actionLabel }) => title || message || actionLabel, {
    message: 'At least one of title, message or actionLabel must be provided',
  })
  .meta({ example: { sourceLanguage: 'en', title: { text: 'Hello', targets: ['fr'] } } });
export type ITranslateAnnouncementRo = z.input<typeof translateAnnouncementRoSchema>;

const translationsSchema = z.partialRecord(announcementLanguageSchema, z.string()).optional();

export const translateAnnouncementVoSchema = z.object({
  title: translationsSchema,
  message: translationsSchema,
  actionLabel: translationsSchema,
});
export type ITranslateAnnouncementVo = z.infer<typeof translateAnnouncementVoSchema>;

export const translateAnnouncementRoute = registerRoute({
  method: 'post',
  path: TRANSLATE_ANNOUNCEMENT,
  description: 'Translate announcement content into other supported languages',
  request: { body: jsonBody(translateAnnouncementRoSchema) },
  responses: {
    201: jsonResponse('Translate announcement content into other supported languages', translateAnnouncementVoSchema),
  },
  tags: ['admin'],
});

export const translateAnnouncement = async (body: ITranslateAnnouncementRo) =>
  apiClient.post<ITranslateAnnouncementVo>(TRANSLATE_ANNOUNCEMENT, body);
