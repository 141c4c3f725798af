import { apiClient } from '@/api/api-client';
import { urlBuilder } from '@/api/url';

import type { SandboxAnswer } from './sandbox-state';

export const SANDBOX_HEARTBEAT = '/base/{baseId}/app/{appId}/sandbox/heartbeat';

const HEARTBEAT_TIMEOUT_MS = 15_000;
const WARM_UP_TIMEOUT_MS = 60_000;

const post = async (baseId: string, appId: string, config: object) =>
  (await apiClient.post<SandboxAnswer>(urlBuilder(SANDBOX_HEARTBEAT, { baseId, appId }), undefined, config)).data;

/** Asks for the state of an app's sandbox. The question also keeps the sandbox running. */
export const sendHeartbeat = (baseId: string, appId: string) => post(baseId, appId, { timeout: HEARTBEAT_TIMEOUT_MS });

/** Starts a sandbox that has stopped. */
export const warmUp = (baseId: string, appId: string) =>
  post(baseId, appId, { params: { action: 'warm' }, timeout: WARM_UP_TIMEOUT_MS });
