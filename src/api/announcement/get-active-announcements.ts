import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { announcementVoSchema } from './announcement';

export const GET_ACTIVE_ANNOUNCEMENTS = '/announcement';

export const getActiveAnnouncementsRoSchema = z.object({ lang: z.string().optional() });
export type IGetActiveAnnouncementsRo = z.infer<typeof getActiveAnnouncementsRoSchema>;

export const activeAnnouncementsVoSchema = z.object({
  announcements: z.array(announcementVoSchema),
  nextPollAt: z.string().nullable().meta({ description: 'When to ask again' }),
});
export type IActiveAnnouncementsVo = z.infer<typeof activeAnnouncementsVoSchema>;

export const getActiveAnnouncementsRoute = registerRoute({
  method: 'get',
  path: GET_ACTIVE_ANNOUNCEMENTS,
  description: 'Get the announcements currently in effect for the signed-in user',
  request: { query: getActiveAnnouncementsRoSchema },
  responses: { 200: jsonResponse('Active announcements', activeAnnouncementsVoSchema) },
  tags: ['announcement'],
});

export const getActiveAnnouncements = async (lang?: string) =>
  apiClient.get<IActiveAnnouncementsVo>(GET_ACTIVE_ANNOUNCEMENTS, { params: { lang: lang || undefined } });
