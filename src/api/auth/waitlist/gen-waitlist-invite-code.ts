import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const WAITLIST_INVITE_CODE = '/auth/waitlist-invite-code';

export const waitlistInviteCodeRoSchema = z.object({
  count: z.number().int().meta({ description: 'How many codes to make', example: 10 }),
  times: z.number().int().meta({ description: 'How often each of them can be used', example: 10 }),
});
export type IWaitlistInviteCodeRo = z.infer<typeof waitlistInviteCodeRoSchema>;

export const waitlistInviteCodeSchemaVo = z.array(z.object({ code: z.string(), times: z.number().int() }));
export type IWaitlistInviteCodeVo = z.infer<typeof waitlistInviteCodeSchemaVo>;

export const WaitlistInviteCodeRoute = registerRoute({
  method: 'post',
  path: WAITLIST_INVITE_CODE,
  description: 'Make invite codes',
  request: { body: jsonBody(waitlistInviteCodeRoSchema) },
  responses: { 201: jsonResponse('The new codes', waitlistInviteCodeSchemaVo) },
  tags: ['auth', 'waitlist'],
});

export const genWaitlistInviteCode = async (body: IWaitlistInviteCodeRo) =>
  apiClient.post<IWaitlistInviteCodeVo>(WAITLIST_INVITE_CODE, body);
