import { deployApp, type IDeployAppRo } from '@/api/app/deploy/deploy-app';
import type { IAppDeployProgressEvent } from '@/api/app/deploy/deploy-progress-event';
import { getDeployStatus, type IDeployStatusVo } from '@/api/app/deploy/get-deploy-status';
import { getErrorMessage, getErrorStatus } from '@/shell/error-message';
import { contentOf } from '@/shell/http-client';
import { isRefusal } from '@/shell/queries/query-client';

import { streamAppDeployment } from './stream-app-deployment';

const POLL_MS = 2000;
/** So that many clients do not ask in step. */
const POLL_SPREAD_MS = 500;
const MAX_LOST = 5;
/** A step may take minutes, but a connection may also have died without a word. */
const SILENCE_MS = 30_000;

const isOver = ({ status }: IDeployStatusVo) => status === 'success' || status === 'failed';

interface IRun {
  ro?: IDeployAppRo;
  signal: AbortSignal;
  onProgress: (event: IAppDeployProgressEvent) => void;
}

/** Reads the stream to its end. One that has fallen silent ends as soon as the server says that the deploy is over. */
async function readSteps(baseId: string, appId: string, { ro, signal, onProgress }: IRun) {
  const reading = new AbortController();
  const stop = () => reading.abort();
  signal.addEventListener('abort', stop);
  let wasOver = false;
  const ask = async () => {
    wasOver = await getDeployStatus(baseId, appId).then(
      ({ data }) => isOver(data),
      () => false,
    );
    if (wasOver) stop();
  };
  // Before its first word, the status may still be that of an earlier deploy.
  let watch: ReturnType<typeof setInterval> | undefined;
  const onEvent = (event: IAppDeployProgressEvent) => {
    clearInterval(watch);
    watch = setInterval(ask, SILENCE_MS);
    if (!signal.aborted) onProgress(event);
  };
  try {
    await streamAppDeployment(baseId, appId, { ro, signal: reading.signal, onEvent });
  } catch (error) {
    if (!wasOver) throw error;
  } finally {
    clearInterval(watch);
    signal.removeEventListener('abort', stop);
  }
}

/** Gives the step that failed, if one did: without it, only the status tells how the deploy ends. */
export async function startDeployment(
  baseId: string,
  appId: string,
  { ro, signal, onProgress }: IRun,
): Promise<IAppDeployProgressEvent | undefined> {
  let failed: IAppDeployProgressEvent | undefined;
  let hasBegun = false;
  const onStep = (event: IAppDeployProgressEvent) => {
    hasBegun = true;
    if (event.status === 'failed') failed = event;
    onProgress(event);
  };
  try {
    await readSteps(baseId, appId, { ro, signal, onProgress: onStep });
    // Perhaps the request never reached the server, whose status is then that of an earlier deploy.
    if (!hasBegun) throw new Error('The deployment stream was empty');
    return failed;
  } catch (streamError) {
    if (signal.aborted) return undefined;
    // Some networks let no stream through. A server that is at it already takes this for a question.
    await deployApp(baseId, appId, ro)
      .then(contentOf)
      .catch((error) => {
        // The server goes on without this device.
        if (hasBegun && getErrorStatus(error) === 0) return;
        throw Object.assign(error, { message: getErrorMessage(error, getErrorMessage(streamError)) });
      });
    return undefined;
  }
}

/** Ends early when the signal does. */
const pause = (signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      signal.removeEventListener('abort', end);
      resolve();
    };
    const timer = setTimeout(end, POLL_MS + Math.random() * POLL_SPREAD_MS);
    signal.addEventListener('abort', end);
  });

/** How the deploy stands. Nothing if the server refuses to tell, or can't be reached so many times in a row. */
export async function askDeployStatus(
  baseId: string,
  appId: string,
  signal: AbortSignal,
  attempts = Infinity,
): Promise<IDeployStatusVo | undefined> {
  for (let attempt = 1; !signal.aborted; attempt += 1) {
    try {
      return (await getDeployStatus(baseId, appId)).data;
    } catch (error) {
      if (isRefusal(error) || attempt >= attempts) return undefined;
    }
    await pause(signal);
  }
  return undefined;
}

/** How the deploy ended, or nothing if that can't be told. */
export async function awaitDeployEnd(baseId: string, appId: string, signal: AbortSignal) {
  for (;;) {
    const answer = await askDeployStatus(baseId, appId, signal, MAX_LOST);
    if (!answer || isOver(answer)) return answer;
    await pause(signal);
  }
}
