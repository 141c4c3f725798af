import { z } from 'zod';

import { announcementAdminVoSchema, type IAnnouncementAdminVo } from './announcement-for-admin';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const WITHDRAW_ANNOUNCEMENT = '/admin/announcement/{announcementId}/withdraw';

export const withdrawAnnouncementRoute = registerRoute({
  method: 'patch',
  path: WITHDRAW_ANNOUNCEMENT,
  description: 'Withdraw an announcement. Idempotent: re-withdrawing returns the same result',
  request: { params: z.object({ announcementId: z.string() }) },
  responses: {
    200: jsonResponse(
      'Withdraw an announcement. Idempotent: re-withdrawing returns the same result',
      announcementAdminVoSchema,
    ),
  },
  tags: ['admin'],
});

export const withdrawAnnouncement = async (announcementId: string) =>
  apiClient.patch<IAnnouncementAdminVo>(urlBuilder(WITHDRAW_ANNOUNCEMENT, { announcementId }));
