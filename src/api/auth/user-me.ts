import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { userNotifyMetaSchema } from '../user/update-user-notify-meta';

export const USER_ME = '/auth/user/me';

const namedSchema = z.object({ id: z.string(), name: z.string() });

export const userMeVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  avatar: z.string().nullish(),
  email: z.email(),
  phone: z.string().nullish(),
  notifyMeta: userNotifyMetaSchema,
  hasPassword: z.boolean(),
  isAdmin: z.boolean().nullish(),
  lang: z.string().nullish(),
  organization: namedSchema.extend({ departments: z.array(namedSchema), isAdmin: z.boolean().optional() }).optional(),
});
export type IUserMeVo = z.infer<typeof userMeVoSchema>;

export const userMeRoute = registerRoute({
  method: 'get',
  path: USER_ME,
  description: 'Get user information',
  responses: { 200: jsonResponse('Successfully retrieved user information', userMeVoSchema) },
  tags: ['auth'],
});

export const userMe = async () => apiClient.get<IUserMeVo>(USER_ME);
