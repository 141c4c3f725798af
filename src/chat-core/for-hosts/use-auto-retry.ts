import { useEffect, useEffectEvent, useState } from 'react';
import { createStore, useStore } from 'zustand';

import { useHostPlatform } from './use-host-platform';
import type { Retry, RetryState } from '../thread/chat-state';
import type { ChatPlatform } from '../transport/chat-platform';

export interface AutoRetryOptions {
  retry: () => Promise<unknown>;
  maxAttempts?: number;
  baseDelayMs?: number;
  maxDelayMs?: number;
  enabled?: boolean;
  platform?: ChatPlatform;
}

type Progress = Omit<Retry, 'maxAttempts' | 'giveUp'>;

/** Runs `retry` again and again, ever more slowly, while the app is on screen and online. */
export function useAutoRetry({
  retry,
  maxAttempts = 10,
  baseDelayMs = 1000,
  maxDelayMs = 30_000,
  enabled = true,
  platform: given,
}: AutoRetryOptions): RetryState {
  const platform = useHostPlatform(given);
  const [store] = useState(() =>
    createStore<Progress>(() => ({
      attempt: 0,
      isRetrying: false,
      nextRetryAt: null,
      online: platform.isOnline(),
      visible: platform.isVisible(),
    })),
  );
  const { attempt, isRetrying, nextRetryAt, online, visible } = useStore(store);
  const giveUp = enabled && attempt >= maxAttempts;

  useEffect(() => {
    store.setState({ online: platform.isOnline(), visible: platform.isVisible() });
    const unsubscribes = [
      platform.onOnlineChange((now) => store.setState({ online: now })),
      platform.onVisibilityChange((now) => store.setState({ visible: now })),
    ];
    return () => unsubscribes.forEach((unsubscribe) => unsubscribe());
  }, [store, platform]);

  useEffect(() => {
    if (!enabled) {
      store.setState({ attempt: 0, nextRetryAt: null });
    } else if (!giveUp && !isRetrying && nextRetryAt === null) {
      store.setState({ nextRetryAt: Date.now() + Math.min(baseDelayMs * 2 ** attempt, maxDelayMs) });
    }
  }, [store, attempt, enabled, giveUp, isRetrying, nextRetryAt, baseDelayMs, maxDelayMs]);

  const run = async () => {
    store.setState({ isRetrying: true, nextRetryAt: null });
    await retry().catch(() => {});
    store.setState((state) => ({ isRetrying: false, attempt: state.attempt + 1 }));
  };
  const runDue = useEffectEvent(run);
  const dueAt = !isRetrying && !giveUp && online && visible ? nextRetryAt : null;
  useEffect(() => {
    if (dueAt === null) return undefined;
    const timer = setTimeout(runDue, Math.max(0, dueAt - Date.now()));
    return () => clearTimeout(timer);
  }, [dueAt]);

  const retryNow = () => {
    if (store.getState().isRetrying) return;
    store.setState({ attempt: 0 });
    void run();
  };

  return { attempt, maxAttempts, isRetrying, nextRetryAt, online, visible, giveUp, retryNow };
}
