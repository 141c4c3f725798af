import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const AUTHORIZED_LIST = '/oauth/client/authorized/list';

/** An application to which the user has given access. */
export const authorizedVoSchema = z.object({
  clientId: z.string(),
  name: z.string(),
  homepage: z.string().optional(),
  logo: z.url().optional(),
  description: z.string().optional(),
  scopes: z.array(z.string()).optional(),
  notificationsMuted: z.boolean().optional(),
  dynamicRegistration: z.boolean().optional(),
  lastUsedTime: z.string().optional(),
  authorizedTime: z.string().optional(),
  createdUser: z.object({ name: z.string(), email: z.email() }),
});
export type IAuthorizedVo = z.infer<typeof authorizedVoSchema>;

export const authorizedListRoute = registerRoute({
  method: 'get',
  path: AUTHORIZED_LIST,
  description: 'Get the list of authorized applications',
  responses: { 200: jsonResponse('Returns the list of authorized applications', z.array(authorizedVoSchema)) },
  tags: ['oauth'],
});

export const getAuthorizedList = async () => apiClient.get<IAuthorizedVo[]>(AUTHORIZED_LIST);
