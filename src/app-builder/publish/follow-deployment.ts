import { deployApp, type IDeployAppRo } from '@/api/app/deploy/deploy-app';
import type { IAppDeployProgressEvent } from '@/api/app/deploy/deploy-progress-event';
import { getDeployStatus, type IDeployStatusVo } from '@/api/app/deploy/get-deploy-status';
import { getErrorMessage } from '@/shell/error-message';
import { contentOf } from '@/shell/http-client';
import { isRefusal } from '@/shell/queries/query-client';

import { streamAppDeployment } from './stream-app-deployment';

const POLL_MS = 2000;
/** So that many clients do not ask in step. */
const POLL_SPREAD_MS = 500;
const MAX_LOST = 5;
/** A step may take minutes, but a connection may also have died without a word. */
const SILENCE_MS = 15_000;

const isOver = ({ status }: IDeployStatusVo) => status === 'success' || status === 'failed';

interface Run {
  ro?: IDeployAppRo;
  signal: AbortSignal;
  onProgress: (event: IAppDeployProgressEvent) => void;
}

/** Reads the stream to its end. Whenever it has been silent for long, `isEnough` tells whether to go on. */
async function readSteps(
  baseId: string,
  appId: string,
  { ro, signal, onProgress }: Run,
  isEnough: () => Promise<boolean>,
) {
  const reading = new AbortController();
  const stop = () => reading.abort();
  signal.addEventListener('abort', stop);
  let wasEnough = false;
  const ask = async () => {
    wasEnough = await isEnough();
    if (wasEnough) stop();
  };
  let watch = setInterval(ask, SILENCE_MS);
  const onEvent = (event: IAppDeployProgressEvent) => {
    clearInterval(watch);
    watch = setInterval(ask, SILENCE_MS);
    if (!signal.aborted) onProgress(event);
  };
  try {
    await streamAppDeployment(baseId, appId, { ro, signal: reading.signal, onEvent });
  } catch (error) {
    if (!wasEnough) throw error;
  } finally {
    clearInterval(watch);
    signal.removeEventListener('abort', stop);
  }
}

/** Gives the step that failed, if one did: without it, only the status tells how the deploy ends. */
export async function startDeployment(
  baseId: string,
  appId: string,
  { ro, signal, onProgress }: Run,
): Promise<IAppDeployProgressEvent | undefined> {
  let failed: IAppDeployProgressEvent | undefined;
  let isHeard = false;
  const onStep = (event: IAppDeployProgressEvent) => {
    isHeard = true;
    if (event.status === 'failed') failed = event;
    onProgress(event);
  };
  const ask = async (attempts: number) => askDeployStatus(baseId, appId, signal, attempts);
  const before = ask(1);
  /** Perhaps no request has reached the server, whose status is then still that of an earlier deploy. */
  const hasBegun = async () => {
    if (isHeard) return true;
    const earlier = await before;
    const now = await ask(MAX_LOST);
    return now?.status === 'deploying' || Boolean(earlier && now && JSON.stringify(earlier) !== JSON.stringify(now));
  };
  const isEnough = async () => {
    const now = await ask(1);
    // Without a first word, the request may be lost.
    return now !== undefined && (isHeard ? isOver(now) : now.status !== 'deploying');
  };
  try {
    await readSteps(baseId, appId, { ro, signal, onProgress: onStep }, isEnough);
    if (!(await hasBegun())) throw new Error('The deployment stream was empty');
    return failed;
  } catch (streamError) {
    if (signal.aborted) return undefined;
    // Some networks let no stream through. A server that is at it already takes this for a question.
    await deployApp(baseId, appId, ro)
      .then(contentOf)
      .catch(async (error) => {
        // The server may go on without this device.
        if (await hasBegun()) return;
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
