import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';

export const TRACK_EVENT = '/user/track';

export const trackEventRoSchema = z.object({
  event: z.string().min(1).max(100),
  properties: z.record(z.string(), z.unknown()).optional(),
});
export type ITrackEventRo = z.infer<typeof trackEventRoSchema>;

export const TrackEventRoute = registerRoute({
  method: 'post',
  path: TRACK_EVENT,
  description: 'Record an event of the front end',
  request: { body: jsonBody(trackEventRoSchema) },
  responses: { 204: { description: 'Event recorded' } },
  tags: ['user'],
});

export const trackEvent = async (body: ITrackEventRo) => apiClient.post<void>(TRACK_EVENT, body);
