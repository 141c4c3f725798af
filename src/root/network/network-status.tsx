import { useEffect } from 'react';

import { watchNetwork } from '@/shell/network/watch-network';
import { useSessionStore } from '@/shell/session/session-store';

import { NetworkFeedback } from './network-feedback';

/** Watches the network for the server in use, and tells what the user should know of it. */
export function NetworkStatus() {
  const serverUrl = useSessionStore((state) => state.serverUrl);
  useEffect(() => watchNetwork(serverUrl), [serverUrl]);
  return <NetworkFeedback />;
}
