import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { connectorEventTypeSchema } from './event-type';

export const GET_COMPOSIO_EVENT_TYPES = '/user-integrations/composio/events/toolkits/{toolkit}/event-types';

export const connectorEventTypeListVoSchema = z.object({ eventTypes: z.array(connectorEventTypeSchema) });
export type IConnectorEventTypeListVo = z.infer<typeof connectorEventTypeListVoSchema>;

export const getComposioEventTypesRoute = registerRoute({
  method: 'get',
  path: GET_COMPOSIO_EVENT_TYPES,
  summary: 'List the event types of one app',
  description: 'List the event types of an enabled app that can be subscribed on this deployment.',
  request: { params: z.object({ toolkit: z.string() }) },
  responses: { 200: jsonResponse('Subscribable event types of the app', connectorEventTypeListVoSchema) },
  tags: ['user-integration'],
});

export const getComposioEventTypes = async (toolkit: string) =>
  apiClient.get<IConnectorEventTypeListVo>(urlBuilder(GET_COMPOSIO_EVENT_TYPES, { toolkit }));
