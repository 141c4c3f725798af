import { streamSSE } from '../../path-sse-stream';
import { eventStream, jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectAppParamsSchema } from '../app-params';
import { deployAppRoSchema, type IDeployAppRo } from './deploy-app';
import { appDeployProgressEventSchema, type IAppDeployProgressEvent } from './deploy-progress-event';

export const STREAM_DEPLOY_APP = '/base/{baseId}/app/{appId}/deploy/stream';

export const StreamDeployAppRoute = registerRoute({
  method: 'post',
  path: STREAM_DEPLOY_APP,
  description: 'Deploy app and stream progress events',
  request: { params: projectAppParamsSchema, body: jsonBody(deployAppRoSchema) },
  responses: { 200: eventStream('Server-sent app deployment progress events', appDeployProgressEventSchema) },
  tags: ['app'],
});

interface IStreamDeployAppOptions {
  ro?: IDeployAppRo;
  onEvent?: (event: IAppDeployProgressEvent) => void;
}

/**
 * Resolves at the end of the stream, even when a step has failed. Look at the events or at `getDeployStatus` for the
 * result.
 */
export const streamDeployApp = async (baseId: string, appId: string, { ro, onEvent }: IStreamDeployAppOptions = {}) =>
  streamSSE<IAppDeployProgressEvent>(
    urlBuilder(STREAM_DEPLOY_APP, { baseId, appId }),
    { method: 'POST', ...(ro && { headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(ro) }) },
    { errorPrefix: 'App deploy stream failed', onEvent },
  );
