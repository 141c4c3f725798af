import { z } from 'zod';

import { announcementAdminVoSchema } from './announcement-for-admin';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const LIST_ANNOUNCEMENT = '/admin/announcement';

export const listAnnouncementRoSchema = z.object({
  skip: z.coerce.number<number>().int().min(0).optional(),
  take: z.coerce.number<number>().int().min(1).max(200).optional(),
});
export type IListAnnouncementRo = z.input<typeof listAnnouncementRoSchema>;

export const listAnnouncementVoSchema = z.object({
  announcements: z.array(announcementAdminVoSchema),
  total: z.number(),
});
export type IListAnnouncementVo = z.infer<typeof listAnnouncementVoSchema>;

export const listAnnouncementRoute = registerRoute({
  method: 'get',
  path: LIST_ANNOUNCEMENT,
  description: 'List announcements, newest first',
  request: { query: listAnnouncementRoSchema },
  responses: { 200: jsonResponse('List announcements, newest first', listAnnouncementVoSchema) },
  tags: ['admin'],
});

export const listAnnouncement = async (query?: IListAnnouncementRo) =>
  apiClient.get<IListAnnouncementVo>(LIST_ANNOUNCEMENT, { params: query });
