import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { connectorEventTypeSchema, type IConnectorEventType } from './event-type';

export const GET_COMPOSIO_EVENT_TYPE = '/user-integrations/composio/events/toolkits/{toolkit}/event-types/{eventType}';

export const getComposioEventTypeRoute = registerRoute({
  method: 'get',
  path: GET_COMPOSIO_EVENT_TYPE,
  summary: 'Get one event type of an app',
  description: 'One event type of an enabled app, including one the app has deprecated and hidden from the catalog.',
  request: { params: z.object({ toolkit: z.string(), eventType: z.string() }) },
  responses: { 200: jsonResponse('The event type', connectorEventTypeSchema) },
  tags: ['user-integration'],
});

/** Also works for types of events that are no longer in the list. */
export const getComposioEventType = async (toolkit: string, eventType: string) =>
  apiClient.get<IConnectorEventType>(urlBuilder(GET_COMPOSIO_EVENT_TYPE, { toolkit, eventType }));
