import { z } from 'zod';

import { ANNOUNCEMENT_AUDIENCE_MAX, announcementAudienceTypeSchema } from '../../announcement/announcement';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const MATCH_ANNOUNCEMENT_AUDIENCE = '/admin/announcement/match-audience';

export const matchAnnouncementAudienceRoSchema = z.object({
  type: announcementAudienceTypeSchema.exclude(['All']),
  tokens: z.array(z.string().min(1).max(200)).min(1).max(ANNOUNCEMENT_AUDIENCE_MAX),
});
export type IMatchAnnouncementAudienceRo = z.input<typeof matchAnnouncementAudienceRoSchema>;

export const matchAnnouncementAudienceVoSchema = z.object({
  matches: z.array(z.object({ token: z.string(), id: z.string(), name: z.string(), avatar: z.string().nullable() })),
});
export type IMatchAnnouncementAudienceVo = z.infer<typeof matchAnnouncementAudienceVoSchema>;

export const matchAnnouncementAudienceRoute = registerRoute({
  method: 'post',
  path: MATCH_ANNOUNCEMENT_AUDIENCE,
  description: 'Resolve audience tokens to users or spaces by exact match',
  request: { body: jsonBody(matchAnnouncementAudienceRoSchema) },
  responses: {
    201: jsonResponse('Resolve audience tokens to users or spaces by exact match', matchAnnouncementAudienceVoSchema),
  },
  tags: ['admin'],
});

export const matchAnnouncementAudience = async (body: IMatchAnnouncementAudienceRo) =>
  apiClient.post<IMatchAnnouncementAudienceVo>(MATCH_ANNOUNCEMENT_AUDIENCE, body);
