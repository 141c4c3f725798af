import { z } from 'zod';

import { announcementAdminVoSchema, type IAnnouncementAdminVo } from './announcement-for-admin';
import {
  announcementAudienceSchema,
  announcementFormSchema,
  announcementLevelSchema,
  announcementOptionsSchema,
  localizedTextSchema,
} from '../../announcement/announcement';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const CREATE_ANNOUNCEMENT = '/admin/announcement';

export const createAnnouncementRoSchema = z
  .object({
    form: announcementFormSchema,
    level: announcementLevelSchema,
    title: localizedTextSchema,
    message: localizedTextSchema,
    audience: announcementAudienceSchema,
    options: announcementOptionsSchema.optional(),
    startTime: z.iso.datetime({ offset: true }),
    endTime: z.iso.datetime({ offset: true }).meta({ example: '2030-01-01T00:00:00Z' }),
  })
  .refine(({ startTime, endTime }) => Date.parse(endTime) > Date.parse(startTime), {
    path: ['endTime'],
    message: 'endTime must be later than startTime',
  });
export type ICreateAnnouncementRo = z.input<typeof createAnnouncementRoSchema>;

export const createAnnouncementRoute = registerRoute({
  method: 'post',
  path: CREATE_ANNOUNCEMENT,
  description: 'Publish an announcement',
  request: { body: jsonBody(createAnnouncementRoSchema) },
  responses: { 201: jsonResponse('Publish an announcement', announcementAdminVoSchema) },
  tags: ['admin'],
});

export const createAnnouncement = async (body: ICreateAnnouncementRo) =>
  apiClient.post<IAnnouncementAdminVo>(CREATE_ANNOUNCEMENT, body);
