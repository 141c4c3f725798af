import type { AnalyticsClient } from '@/device/analytics';

import { deploymentOf } from './deployment';

interface Identity {
  user?: { id: string };
  serverUrl: string;
}

/** Tells analytics who uses the client: an id and nothing else. */
export function syncIdentity(
  client: AnalyticsClient,
  { user, serverUrl }: Identity,
  previousId?: string,
): 'identified' | 'reset' | 'unchanged' {
  if (!user && previousId) client.reset();
  // A reset forgets what was registered, too.
  client.register({ deployment: deploymentOf(serverUrl) });
  if (user?.id === previousId) return 'unchanged';
  if (!user) return 'reset';
  client.identify(user.id);
  return 'identified';
}
