import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import {
  connectorEventResourceQuerySchema,
  ConnectorEventSourceStatus,
  type IConnectorEventResourceQuery,
} from './connector-event';

export const GET_CONNECTOR_EVENT_STATUS = '/base/{baseId}/connector-event/status';

export const connectorEventStatusVoSchema = z.object({
  subscription: z
    .object({ id: z.string().optional(), status: z.enum(ConnectorEventSourceStatus) })
    .optional()
    .meta({
      description: 'The event source the active resource receives its events through.',
    }),
  listen: z
    .object({ id: z.string(), status: z.enum(ConnectorEventSourceStatus) })
    .optional()
    .meta({
      description:
        'The temporary event source a draft is listening through: a workflow trigger test, or run now on an inactive routine.',
    }),
});
export type IConnectorEventStatusVo = z.infer<typeof connectorEventStatusVoSchema>;

export const GetConnectorEventStatusRoute = registerRoute({
  method: 'get',
  path: GET_CONNECTOR_EVENT_STATUS,
  summary: 'Get connector event status',
  description:
    'The event sources a workflow or routine holds: its subscription while active, and the listen window of its draft.',
  request: { params: baseParamsSchema, query: connectorEventResourceQuerySchema },
  responses: {
    200: jsonResponse('The event sources; both absent when the resource holds none', connectorEventStatusVoSchema),
  },
  tags: ['connector-event'],
});

export const getConnectorEventStatus = async (baseId: string, params: IConnectorEventResourceQuery) =>
  apiClient.get<IConnectorEventStatusVo>(urlBuilder(GET_CONNECTOR_EVENT_STATUS, { baseId }), { params });
