import { useEffect } from 'react';

import { NetworkFeedback } from './network-feedback';
import { watchNetwork } from './watch-network';
import { useSessionStore } from '../session/session-store';

/** Watches the network for the server in use, and tells what the user should know of it. */
export function NetworkStatus() {
  const serverUrl = useSessionStore((state) => state.serverUrl);
  useEffect(() => watchNetwork(serverUrl), [serverUrl]);
  return <NetworkFeedback />;
}
