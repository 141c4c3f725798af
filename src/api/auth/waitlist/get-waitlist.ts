import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_WAITLIST = '/auth/waitlist';

export const getWaitlistSchemaVo = z.array(
  z.object({
    email: z.email(),
    invite: z.boolean().nullable(),
    inviteTime: z.iso.datetime({ offset: true }).nullable(),
    createdTime: z.iso.datetime({ offset: true }),
  }),
);
export type IGetWaitlistVo = z.infer<typeof getWaitlistSchemaVo>;

export const GetWaitlistRoute = registerRoute({
  method: 'get',
  path: GET_WAITLIST,
  description: 'Get the waitlist',
  responses: { 200: jsonResponse('Who waits, and who has been invited', getWaitlistSchemaVo) },
  tags: ['auth', 'waitlist'],
});

export const getWaitlist = async () => apiClient.get<IGetWaitlistVo>(GET_WAITLIST);
