import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { IDeployAppRo } from '@/api/app/deploy/deploy-app';
import type { IAppDeployProgressEvent } from '@/api/app/deploy/deploy-progress-event';
import type { IDeployStatusVo } from '@/api/app/deploy/get-deploy-status';
import { explainError } from '@/shell/explain-error';
import { isRefusal } from '@/shell/queries/query-client';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';
import { onAccountGone } from '@/shell/session/account-data';

import { askDeployStatus, awaitDeployEnd, startDeployment } from './follow-deployment';

export interface PublishState {
  status: IDeployStatusVo['status'];
  /** Why the deploy has failed. */
  error?: string;
  /** Where the deploy has put the app. The record of the app may tell its address a moment later. */
  publicUrl?: string;
  /** The step that the server is working on. */
  progress?: IAppDeployProgressEvent;
  /** All steps are done, and the client is waiting for the outcome. */
  polling: boolean;
}

const IDLE: PublishState = { status: 'idle', polling: false };

/** Apps whose page the user has left during a deploy. When they come back they still have to be told how it ended. */
const leftApps = new Set<string>();
onAccountGone(() => leftApps.clear());

interface PublishOptions {
  /** The app's record says that a deploy is under way. */
  verifyDeploying?: boolean;
}

/** Publishes an app. The deploy goes on when the user leaves the screen, and shows again when they come back. */
export function useAppPublish(baseId: string, appId: string, { verifyDeploying = false }: PublishOptions = {}) {
  const cache = useQueryClient();
  const [state, setState] = useState(IDLE);
  const [timesLost, setTimesLost] = useState(0);
  /** Aborted at the end of a deploy. Answers that arrive later don't count. */
  const run = useRef<AbortController>(undefined);

  const appKey = queryKeys.app(baseId, appId);
  const refreshApp = () => void readAgain(cache, appKey);
  const refreshAll = () =>
    void readAgain(cache, appKey, queryKeys.baseTree(baseId), queryKeys.appVersions(baseId, appId));

  const begin = () => {
    leftApps.delete(appId);
    run.current = new AbortController();
    return run.current.signal;
  };
  const end = (status: PublishState['status'], error?: string, publicUrl?: string) => {
    run.current = undefined;
    setState({ status, error, publicUrl, polling: false });
  };

  const awaitEnd = async (signal: AbortSignal) => {
    setState({ status: 'deploying', polling: true });
    const outcome = await awaitDeployEnd(baseId, appId, signal);
    if (signal.aborted) return;
    end(outcome?.status ?? 'idle', outcome?.error, outcome?.publicUrl);
    if (outcome) return refreshAll();
    // The server could not be asked, and the deploy may still be under way.
    refreshApp();
    setTimesLost((times) => times + 1);
  };

  const publish = async (ro?: IDeployAppRo) => {
    if (run.current) return;
    const signal = begin();
    setState({ status: 'deploying', polling: false });
    const onProgress = (progress: IAppDeployProgressEvent) => setState((now) => ({ ...now, progress }));
    try {
      const failed = await startDeployment(baseId, appId, { ro, signal, onProgress });
      if (signal.aborted) return;
      if (!failed) return await awaitEnd(signal);
      end('failed', failed.error || failed.message);
      refreshAll();
    } catch (error) {
      if (signal.aborted) return;
      end('failed', explainError(error));
      // Unless the server has refused, the request may still have reached it.
      if (!isRefusal(error)) refreshApp();
    }
  };

  const verify = useEffectEvent(async (signal: AbortSignal) => {
    if (run.current) return;
    const found = await askDeployStatus(baseId, appId, signal);
    if (!found || signal.aborted || run.current) return;
    if (found.status === 'deploying') return awaitEnd(begin());
    if (leftApps.delete(appId) && found.status === 'failed') end('failed', found.error);
    refreshAll();
  });
  useEffect(() => {
    if (!verifyDeploying && !leftApps.has(appId)) return;
    const check = new AbortController();
    void verify(check.signal);
    return () => check.abort();
  }, [baseId, appId, verifyDeploying, timesLost]);

  useEffect(
    () => () => {
      setState(IDLE);
      if (!run.current) return;
      run.current.abort();
      run.current = undefined;
      leftApps.add(appId);
      // The record is read again for the next screen, which learns from it that a deploy is under way.
      void readAgain(cache, queryKeys.app(baseId, appId));
    },
    [cache, baseId, appId],
  );

  return { ...state, publishing: state.status === 'deploying', publish, reset: () => setState(IDLE) };
}
