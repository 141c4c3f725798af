import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { oauthClientParamsSchema } from './oauth-params';

export const UPDATE_AUTHORIZED_NOTIFICATIONS = '/oauth/client/{clientId}/authorized/notifications';

export const updateAuthorizedNotificationsRoSchema = z.object({ muted: z.boolean() });
export type IUpdateAuthorizedNotificationsRo = z.infer<typeof updateAuthorizedNotificationsRoSchema>;

export const updateAuthorizedNotificationsRoute = registerRoute({
  method: 'patch',
  path: UPDATE_AUTHORIZED_NOTIFICATIONS,
  description: 'Turn the notifications an authorized OAuth app sends the current user off or back on',
  request: { params: oauthClientParamsSchema, body: jsonBody(updateAuthorizedNotificationsRoSchema) },
  responses: { 200: { description: 'Updated' } },
  tags: ['oauth'],
});

export const updateAuthorizedNotifications = async (clientId: string, body: IUpdateAuthorizedNotificationsRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_AUTHORIZED_NOTIFICATIONS, { clientId }), body);
