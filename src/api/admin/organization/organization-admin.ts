import { z } from 'zod';

export const organizationAdminVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.string(),
  avatar: z.string().nullable(),
});
export type IOrganizationAdminVo = z.infer<typeof organizationAdminVoSchema>;
