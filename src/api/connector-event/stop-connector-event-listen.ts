import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { connectorEventResourceQuerySchema, type IConnectorEventResourceQuery } from './connector-event';

export const CONNECTOR_EVENT_LISTEN = '/base/{baseId}/connector-event/listen';

export const StopConnectorEventListenRoute = registerRoute({
  method: 'delete',
  path: CONNECTOR_EVENT_LISTEN,
  summary: 'Stop connector event listening',
  description:
    'Closes the listen window of a workflow trigger test or of run now on an inactive routine before it lapses on its own. Nothing to do when the resource holds no window.',
  request: { params: baseParamsSchema, query: connectorEventResourceQuerySchema },
  responses: { 200: { description: 'Stopped' } },
  tags: ['connector-event'],
});

export const stopConnectorEventListen = async (baseId: string, params: IConnectorEventResourceQuery) =>
  apiClient.delete<void>(urlBuilder(CONNECTOR_EVENT_LISTEN, { baseId }), { params });
