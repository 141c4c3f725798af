import { z } from 'zod';

import {
  announcementAudienceSchema,
  announcementStatusSchema,
  announcementVoSchema,
} from '../../announcement/announcement';

export const announcementCreatorSchema = z.object({ id: z.string(), name: z.string(), avatar: z.string().nullable() });
export type IAnnouncementCreator = z.infer<typeof announcementCreatorSchema>;

export const announcementAdminVoSchema = announcementVoSchema.extend({
  audience: announcementAudienceSchema,
  status: announcementStatusSchema,
  withdrawnTime: z.string().nullable(),
  createdBy: announcementCreatorSchema,
  createdTime: z.string(),
});
export type IAnnouncementAdminVo = z.infer<typeof announcementAdminVoSchema>;
