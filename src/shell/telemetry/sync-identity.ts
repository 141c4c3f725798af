import type { AnalyticsClient } from '@/device/analytics';

import { deploymentOf } from './deployment';

interface Identity {
  user?: { id: string };
  serverUrl: string;
}

/** Tells analytics the id of the signed-in user, and nothing else about them. */
export function syncIdentity(
  client: AnalyticsClient,
  { user, serverUrl }: Identity,
  previousId?: string,
): 'identified' | 'reset' | 'unchanged' {
  if (!user && previousId) client.reset();
  // A reset also deletes what was registered, so this comes after it.
  client.register({ deployment: deploymentOf(serverUrl) });
  if (user?.id === previousId) return 'unchanged';
  if (!user) return 'reset';
  client.identify(user.id);
  return 'identified';
}
