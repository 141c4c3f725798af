import type { IAnalyticsClient } from '@/device/analytics';

import { deploymentOf } from './deployment';

interface IIdentity {
  user?: { id: string };
  serverUrl: string;
}

/** Tells analytics who uses the client: an id and nothing else. */
export function syncIdentity(
  client: IAnalyticsClient,
  { user, serverUrl }: IIdentity,
  previousId?: string,
): 'identified' | 'reset' | 'unchanged' {
  client.register({ deployment: deploymentOf(serverUrl) });
  if (user?.id === previousId) return 'unchanged';
  if (!user) {
    client.reset();
    return 'reset';
  }
  client.identify(user.id);
  return 'identified';
}
