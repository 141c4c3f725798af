import { apiClient } from '@/api/api-client';
import type { IDeployAppRo } from '@/api/app/deploy/deploy-app';
import { appDeployProgressEventSchema, type IAppDeployProgressEvent } from '@/api/app/deploy/deploy-progress-event';
import { STREAM_DEPLOY_APP } from '@/api/app/deploy/stream-deploy-app';
import { buildSSERequestHeaders, parseSSELine, readLines, requestEvents } from '@/api/event-stream';
import { urlBuilder } from '@/api/url';
import { getErrorMessage } from '@/shell/error-message';
import { sureOfUser } from '@/shell/session/check-user';
import { sessionSignal } from '@/shell/session/session-signal';

interface StreamOptions {
  ro?: IDeployAppRo;
  signal?: AbortSignal;
  onEvent?: (event: IAppDeployProgressEvent) => void;
}

/** Makes an error of a refusal, with the server's own text if it has sent one as JSON. */
function toRefusal(body: string, status: number) {
  const fallback = `Deployment stream failed (${status})`;
  try {
    return new Error(getErrorMessage(JSON.parse(body), fallback));
  } catch {
    return new Error(fallback);
  }
}

/**
 * Deploys the app and reads how that goes until the server closes the stream. Unlike `streamDeployApp` it hands on nothing
 * but steps of the deploy.
 */
export async function streamAppDeployment(
  baseId: string,
  appId: string,
  { ro = {}, signal, onEvent }: StreamOptions = {},
): Promise<void> {
  const wanted = sessionSignal(signal);
  await sureOfUser();
  const headers = buildSSERequestHeaders('post', { 'Content-Type': 'application/json' });
  const url = apiClient.defaults.baseURL + urlBuilder(STREAM_DEPLOY_APP, { baseId, appId });
  const init = { method: 'POST', headers, body: JSON.stringify(ro), signal: wanted };
  const { body } = await requestEvents(url, init, toRefusal);
  if (!body) throw new Error('Deployment stream has no response body');
  await readLines(body.getReader(), (line) => {
    const event = appDeployProgressEventSchema.safeParse(parseSSELine(line));
    if (event.success) onEvent?.(event.data);
  });
}
