import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { connectorEventToolkitSchema, connectorEventTypeSchema } from './event-type';

export const SEARCH_COMPOSIO_EVENTS = '/user-integrations/composio/events/search';

export const searchComposioEventsRoSchema = z.object({
  toolkit: z.string().optional().meta({
    description: 'Slug of an app, e.g. github; without it the apps that publish events are listed',
  }),
  query: z.string().optional().meta({
    description: 'Fuzzy keyword matched on slug / name, and on description for event types',
  }),
  eventType: z.string().optional().meta({
    description: 'Slug of one event type of the toolkit; returns it alone with its payload fields',
  }),
});
export type ISearchComposioEventsRo = z.infer<typeof searchComposioEventsRoSchema>;

export const composioEventParamSchema = z.object({
  name: z.string(),
  type: z.string(),
  description: z.string().optional(),
  enum: z.array(z.union([z.string(), z.number()])).optional(),
});

export const composioEventPayloadFieldSchema = z.object({
  name: z.string().meta({
    description: 'Dotted path under the trigger output `event`, e.g. issue.title',
  }),
  type: z.string(),
  description: z.string().optional(),
});

export const composioSearchEventTypeSchema = connectorEventTypeSchema.omit({ config: true }).extend({
  requiredParams: z.array(z.string()).meta({ description: 'eventConfig keys that must be provided' }),
  params: z.array(composioEventParamSchema).meta({ description: 'All eventConfig keys the event type accepts' }),
  payloadFields: z.array(composioEventPayloadFieldSchema).optional().meta({
    description: 'Fields of the event payload; only when one eventType is requested',
  }),
});

export const searchComposioEventsVoSchema = z.object({
  toolkits: z
    .array(
      connectorEventToolkitSchema.extend({
        connected: z.boolean().optional().meta({
          description: 'Whether the caller already has a connection to this app; absent when running as a resource',
        }),
      }),
    )
    .optional()
    .meta({ description: 'Apps that publish events (no toolkit given)' }),
  toolkit: z.string().optional(),
  connected: z.boolean().optional().meta({
    description: 'Whether the caller already has a connection to the requested app; absent when running as a resource',
  }),
  eventTypes: z.array(composioSearchEventTypeSchema).optional(),
  hint: z.string(),
});
export type ISearchComposioEventsVo = z.infer<typeof searchComposioEventsVoSchema>;

export const searchComposioEventsRoute = registerRoute({
  method: 'post',
  path: SEARCH_COMPOSIO_EVENTS,
  summary: 'Search Composio events',
  description:
    'Discover the apps that publish events, or the event types of one app, and whether the caller has connected it.',
  request: { body: jsonBody(searchComposioEventsRoSchema) },
  responses: {
    200: jsonResponse(
      'Apps, or the event types of one app, with the eventConfig keys they take',
      searchComposioEventsVoSchema,
    ),
  },
  tags: ['user-integration'],
});

export const searchComposioEvents = async (body: ISearchComposioEventsRo) =>
  apiClient.post<ISearchComposioEventsVo>(SEARCH_COMPOSIO_EVENTS, body);
