import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';

export const UPDATE_USER_NOTIFY_META = '/user/notify-meta';

export const SPACE_LAYOUTS = ['chat', 'classic'] as const;
export const spaceLayoutSchema = z.enum(SPACE_LAYOUTS);

export const userNotifyMetaSchema = z.object({
  email: z.boolean().optional().meta({ description: 'Notifications by e-mail' }),
  appBuilderChatIntroDismissed: z
    .boolean()
    .optional()
    .meta({ description: "The user has dismissed the introduction of the app builder's chat" }),
  pushGate: z.boolean().optional().meta({ description: 'Push when the agent waits for the user; on unless false' }),
  pushResult: z.boolean().optional().meta({ description: 'Push when a task has ended; on unless false' }),
  spaceLayout: spaceLayoutSchema.optional(),
  mutedApps: z.array(z.string()).optional().meta({ description: 'Apps whose notifications the user has muted' }),
});
export type IUserNotifyMeta = z.infer<typeof userNotifyMetaSchema>;

export const UpdateUserNotifyMetaRoute = registerRoute({
  method: 'patch',
  path: UPDATE_USER_NOTIFY_META,
  description: 'Update user notification meta',
  request: { body: jsonBody(userNotifyMetaSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['user'],
});

export const updateUserNotifyMeta = async (body: IUserNotifyMeta) =>
  apiClient.patch<void>(UPDATE_USER_NOTIFY_META, body);
