import { apiClient } from '@/api/api-client';

import { useSessionStore } from './session-store';

let requests: AbortController | undefined;

function beginRequests() {
  requests?.abort();
  requests = new AbortController();
  apiClient.defaults.signal = requests.signal;
}

beginRequests();

// A request belongs to the server and the user that it was sent for: its answer must not reach those who come after.
useSessionStore.subscribe((now, before) => {
  if (now.serverUrl !== before.serverUrl || now.user?.id !== before.user?.id) beginRequests();
});
