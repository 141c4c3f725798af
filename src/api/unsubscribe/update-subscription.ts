import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const UPDATE_UNSUBSCRIBE = '/unsubscribe/{token}';

export const updateSubscriptionRoSchema = z.object({ subscriptionStatus: z.boolean() });
export type IUpdateSubscriptionRo = z.infer<typeof updateSubscriptionRoSchema>;

export const updateSubscriptionRoute = registerRoute({
  method: 'post',
  path: UPDATE_UNSUBSCRIBE,
  description: 'Update subscription status',
  request: { params: z.object({ token: z.string() }), body: jsonBody(updateSubscriptionRoSchema) },
  responses: { 200: jsonResponse('Successful response', z.boolean()) },
  tags: ['unsubscribe'],
});

export const updateSubscription = async (token: string, body: IUpdateSubscriptionRo) =>
  apiClient.post<boolean>(urlBuilder(UPDATE_UNSUBSCRIBE, { token }), body);
